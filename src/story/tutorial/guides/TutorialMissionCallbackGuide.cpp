/*
 * Takes a step when a redeemed item or a started brew is announced under the right key, listening
 * to just the one event that its type picks.
 */
#include "story/tutorial/guides/TutorialMissionCallbackGuide.h"

#include "core/rewards/TheRedeemer.h"
#include "hall/alchemy/AlchemyStation.h"

LISTED(TutorialMissionCallbackGuide)

void TutorialMissionCallbackGuide::started() {
	if (m_callbackType == CallbackType::ShopItem)
		TheRedeemer::OnDefaultRedeem.add(this, &TutorialMissionCallbackGuide::redeemed);
	else
		AlchemyStation::OnStartedCrafting.add(this, &TutorialMissionCallbackGuide::happened);
}

void TutorialMissionCallbackGuide::redeemed(Ref<::ShopItem> item) { happened(item->id()); }

void TutorialMissionCallbackGuide::happened(const std::string& id) {
	// For step 3, the event counts while the mission stands at 1, but not once it stands at 4.
	if (isListening() && id == m_callbackKey && currentStep() <= index()) triggerGuide();
}
