#pragma once

#include "engine/scene/Component.h"

class FreeEmberPopup;
class PopupFlowManager;

// Has a gift for garrisons that have only just begun.
class InstantiatorFreeEmberPopup : public Component {
	void created() override;
	void ShowInPopupFlow();

	Ref<PopupFlowManager> m_popupFlowManager;
	Ref<FreeEmberPopup> m_prefab;

	FIELDS(InstantiatorFreeEmberPopup, m_popupFlowManager, m_prefab)
};
