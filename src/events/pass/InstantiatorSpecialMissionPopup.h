#pragma once

#include "frame/screens/Window.h"

// Opens the pass in a window of its own, for a promotion whose reward waits at the end of a group of missions.
class InstantiatorSpecialMissionPopup : public Component {
public:
	// The action follows the last step.
	void Show(Action<> completeMenuAction);

private:
	void started() override;
	void timerTick();

	Lazy<Window> m_prefab;
	Ref<Object> m_buttonNotif; // lit unless a mission is still to be done

	FIELDS(InstantiatorSpecialMissionPopup, m_prefab, m_buttonNotif)
};
