#pragma once

#include "engine/scene/Object.h"
#include "frame/StateManager.h"
#include "frame/sound/Sound.h"

// A window over the main hall or the title. The game's state tells while it is open, and is then as it was before.
class HallPopup : public Component {
public:
	virtual void Show();
	virtual void Hide();

protected:
	bool isOpen() const { return m_parent->active(); }

private:
	Ref<Object> m_parent;
	Ref<Sound> m_clickSound, m_noSound; // as it opens and closes
	StateEnum m_lastState = StateEnum::Mainhall;

	FIELDS(HallPopup, m_parent, m_clickSound, m_noSound)
	OPERATIONS(HallPopup, Show, Hide)
};
