#pragma once

#include "frame/screens/Window.h"

class PopupFlowManager;

// Has a gift for garrisons that have only just begun.
class InstantiatorFreeEmberPopup : public Component {
	void created() override;
	void ShowInPopupFlow();

	Ref<PopupFlowManager> m_popupFlowManager;
	Lazy<Window> m_prefab;

	FIELDS(InstantiatorFreeEmberPopup, m_popupFlowManager, m_prefab)
};
