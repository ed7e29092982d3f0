#pragma once

#include "engine/scene/Component.h"

class PopupFlowManager;

// Keeps the offers at the start of play back until the player has seen to something, in the yard or elsewhere, and is
// in the yard again.
class FirstErrand : public Component {
	void created() override;
	void TakeTurn();
	Task waitForIt();

	Ref<PopupFlowManager> m_popupFlowManager;

	FIELDS(FirstErrand, m_popupFlowManager)
};
