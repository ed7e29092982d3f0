#pragma once

#include "frame/popups/PopupFlowManager.h"

// Shows the news once for each version of the game.
class InstantiatorNewsPopup : public Component {
	void created() override;
	void ShowNews();

	Ref<PopupFlowManager> m_popupFlowManager;
	Lazy<Window> m_prefab;

	FIELDS(InstantiatorNewsPopup, m_popupFlowManager, m_prefab)
};
