/*
 * Picks the box that is on sale and keeps price, button and timers in step with it. CheckShopItem
 * picks and then calls UpdateMenu. It runs when the page is shown, at each change of the screen
 * stack while it stays shown, and when the tab's timer runs out. BuyButton and UpdateMenu use
 * m_currentBox, so a pick must come before them.
 */
#include "shop/outfits/OutfitBoxMenu.h"

#include "core/Player.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/WhileShown.h"
#include "shop/purchase/PopupDisplayCase.h"

LISTED(OutfitBoxMenu)

bool OutfitBoxMenu::hasShardToSpend() {
	const GarrsionData& garrison = Player::instance().garrison;
	return garrison.OutfitBoxShards() > 0 && !garrison.hasUnlockedAllOutfits();
}

void OutfitBoxMenu::Show() {
	Menu::Show();
	CheckShopItem();
	WhileShown::listen(page(), ScreenStack::instance().OnChanged, this, &OutfitBoxMenu::CheckShopItem);
}

void OutfitBoxMenu::SetupListeners() {
	// With every outfit unlocked there is no next box to wait for.
	if (Player::instance().garrison.hasUnlockedAllOutfits()) return m_tabTimer->stop();
	countToTheGoldBox();
}

void OutfitBoxMenu::BuyButton() { lazy<PopupDisplayCase>()->Show(m_currentBox); }

void OutfitBoxMenu::CheckShopItem() {
	GarrsionData& garrison = Player::instance().garrison;
	// Last week's purchase must be cleared before hasBoughtGoldOutfitBox is asked, or the gem box
	// would stay on sale.
	garrison.GoldOutfitBoxReset();
	m_currentBox = garrison.OutfitBoxShards() > 0      ? m_shardBox
	               : garrison.hasBoughtGoldOutfitBox() ? m_gemBox
	                                                   : m_goldBox;
	UpdateMenu();
}

void OutfitBoxMenu::UpdateMenu() {
	m_currencyIcon->setSprite(SpriteManager::instance().getReward(m_currentBox->shownPrice().first));
	m_buttonText->setText(m_currentBox->priceText());
	ColorManager::showPrice(*m_buttonText, m_currentBox->canAfford());

	const bool hasAll = Player::instance().garrison.hasUnlockedAllOutfits();
	m_buyButton->setInteractable(!hasAll);
	m_unlockedAllText->setActive(hasAll);
	// Only the gem box means that the gold one is still to come. With a shard or the gold box on
	// sale, both timers stop.
	if (!hasAll && m_currentBox == m_gemBox) return countToTheGoldBox();
	m_tabTimer->stop();
	m_goldTimer->stop();
}

void OutfitBoxMenu::countToTheGoldBox() {
	// The garrison's week is over just after midnight, not at it.
	const DateTime resetTime = ZevrinTimeWrapper::StartOfWeek().addDays(7) + TimeSpan(1);
	m_goldTimer->countTo(resetTime);
	// Only this timer calls back, so the box is picked once although both reach zero together.
	m_tabTimer->countTo(resetTime, {this, &OutfitBoxMenu::CheckShopItem});
}
