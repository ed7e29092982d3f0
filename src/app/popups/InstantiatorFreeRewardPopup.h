#pragma once

#include "engine/scene/Component.h"

class FreeRewardPopup;
class PopupFlowManager;
class PopupPurchaseCompleteDefault;

// Has a gift for players who come back after five days, once and never again. Who comes sooner starts the days anew. It
// also sees to it that they are called back after as long.
class InstantiatorFreeRewardPopup : public Component {
	void created() override;
	void Show();
	void HidePopupCallback();
	Task Thank();

	Ref<PopupFlowManager> m_popupFlowManager;
	Ref<FreeRewardPopup> m_prefab;
	Ref<PopupPurchaseCompleteDefault> popupPurchaseCompleteDefault;

	FIELDS(InstantiatorFreeRewardPopup, m_popupFlowManager, m_prefab, popupPurchaseCompleteDefault)
};
