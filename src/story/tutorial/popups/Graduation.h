#pragma once

#include "avatar/PlayerCat.h"
#include "frame/screens/Window.h"

class PopupFlowManager;

// Celebrates the Captain whose lessons are over.
class GraduationPopup : public Window {
public:
	void Show() override;

private:
	Ref<PlayerCat> m_playerCat;

	FIELDS(GraduationPopup, m_playerCat)
};

// Sees to it that this comes before all else that waited for the end of the lessons.
class Graduation : public Component {
	void created() override;
	void TakeTurn();
	Task celebrate();

	Ref<PopupFlowManager> m_popupFlowManager;

	bool m_isDue = false;

	FIELDS(Graduation, m_popupFlowManager)
};
