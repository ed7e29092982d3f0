/*
 * Ties one promotion, named by its id, to a button and to the popup flow. The listeners are set up
 * in created and started, and what follows is driven by them.
 */
#pragma once

#include "events/pass/InstantiatorSpecialMissionPopup.h"
#include "frame/popups/PopupFlowManager.h"
#include "online/promotion/CrossPromotionPopup.h"

// The hall's button for the promotion of another game, and its reminder at the start of play.
class InstantiatorCrossPromotionPopup : public Component {
private:
	void created() override;
	void started() override;
	void bindToPlayer();
	void Show();
	void ShowPopupInFlow();
	// Call it only when info() isn't null.
	bool isDue() const;
	void ShowPopup();
	void updateButtonVisibility();
	// Looked up afresh at each call, and null if the id is unknown or its promotion has no
	// address.
	const CrossPromotionInfo* info() const { return CrossPromotionSettings::getInfo(m_currentCrossPromotion); }

	std::string m_currentCrossPromotion;
	Ref<PopupFlowManager> m_popupFlowManager;
	Lazy<CrossPromotionPopup> m_prefab;
	Ref<InstantiatorSpecialMissionPopup> m_specialMissionPopup;
	Ref<Object> m_popupButton, m_buttonHighlight;

	FIELDS(InstantiatorCrossPromotionPopup, m_currentCrossPromotion, m_popupFlowManager, m_prefab,
	       m_specialMissionPopup, m_popupButton, m_buttonHighlight)
};
