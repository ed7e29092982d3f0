#pragma once

#include "frame/screens/Window.h"

class FreeRewardPopup;
class PopupFlowManager;

// Has a gift for players who come back after five days, once and never again. Who comes sooner starts the days anew. It
// also sees to it that they are called back after as long.
class InstantiatorFreeRewardPopup : public Component {
	void created() override;
	void focusChanged(bool focused) override;
	void Show();
	void HidePopupCallback();

	Ref<PopupFlowManager> m_popupFlowManager;
	Lazy<FreeRewardPopup> m_prefab;
	Lazy<Window> popupPurchaseCompleteDefault;

	FIELDS(InstantiatorFreeRewardPopup, m_popupFlowManager, m_prefab, popupPurchaseCompleteDefault)
};
