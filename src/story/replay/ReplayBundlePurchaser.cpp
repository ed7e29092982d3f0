/*
 * Keeps the card and the bundle buttons of the shown story in step with what the player owns. show
 * sets m_story first, since UpdateBundleButtons reads it at once and again whenever the store or
 * the screen stack reports a change. A button press goes to initDisplayCase, which opens the
 * purchase popup and refreshes the buttons after a purchase.
 */
#include "story/replay/ReplayBundlePurchaser.h"

#include "core/Player.h"
#include "events/ZevrinEventManager.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/WhileShown.h"
#include "shop/Purchaser.h"
#include "shop/purchase/PopupDisplayCase.h"

LISTED(ReplayBundlePurchaser)

void ReplayBundlePurchaser::show(Ref<EventQuestGroup> story) {
	m_story = story;
	UpdateBundleButtons();
	// The store may name its prices, or deliver, at any time.
	WhileShown::listen(object(), Purchaser::OnInitializeComplete, this, &ReplayBundlePurchaser::UpdateBundleButtons);
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &ReplayBundlePurchaser::UpdateBundleButtons);
}

void ReplayBundlePurchaser::UpdateBundleButtons() {
	const ShopItem& storyAlone = *m_story->m_storyBundle;
	const bool hasBegun = m_story->hasBegun();
	// The gift comes before the card and the buttons are updated, so that they already show it. An
	// owned story is not given again at the next refresh.
	const bool isGiven = hasBegun && !storyAlone.isBought() && m_story->isEarned();
	if (isGiven) {
		Player::instance().garrison.addBoughtItem(storyAlone.id());
		Player::Save(false);
	}
	m_eventCard->setLocked(!hasBegun || !storyAlone.isBought());
	m_storyBundleButton->UpdateButton(*m_story, hasBegun);
	m_outfitBundleButton->UpdateButton(*m_story, hasBegun);
	m_catBundleButton->UpdateButton(*m_story, hasBegun && ZevrinEventManager::isEventLive(m_catBundleEvent));
	if (isGiven) m_storyBundleButton->celebrate();
}

void ReplayBundlePurchaser::initDisplayCase(Ref<EventBundleButton> button) {
	const auto showAsOwned = [this, button] {
		// The refresh comes first because it makes the check mark active, which celebrate then
		// plays.
		UpdateBundleButtons();
		button->celebrate();
	};
	lazy<PopupDisplayCase>()->Show(m_story->bundle(button->m_bundleType), {this, showAsOwned});
	if (button != m_catBundleButton) return;
	lazy<PopupDisplayCase>()->sellWhile([event = m_catBundleEvent] { return ZevrinEventManager::isEventLive(event); });
}
