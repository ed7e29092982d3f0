/*
 * Offers one more page of room for gems or, at the fixed ceiling, shows how full the roster is.
 * The price is read afresh when the player buys, so the purchase doesn't rely on what the labels
 * said when the window opened. A purchase closes the window, and so do the ways out to more gems
 * and to the roster.
 */
#include "heroes/roster/BuyIceboxLimitPopup.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "engine/scene/Scenes.h"
#include "frame/display/ColorManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "heroes/IceboxLimit.h"
#include "rewards/CurrencyDisplay.h"

LISTED(BuyIceboxLimitPopup)

void BuyIceboxLimitPopup::Show() {
	Window::Show();
	const IceboxLimit limit;
	const bool canGrow = limit.MaxLimit() < GarrsionData::_maxFortressLimit;
	m_UnderMaxLimitParent->setActive(canGrow);
	m_OverMaxLimitParent->setActive(!canGrow);
	if (canGrow) return showOffer();
	m_overMaxLimitText->setText(joined("<#FF1E1E>", limit.CatAmount(), "</color>/", limit.MaxLimit()));
}

bool BuyIceboxLimitPopup::ShowWhenFull(int heroesLeaving) {
	const bool isFull = IceboxLimit().IsNextCatOverLimit(heroesLeaving);
	if (isFull) lazy<BuyIceboxLimitPopup>()->Show();
	return isFull;
}

void BuyIceboxLimitPopup::ShowAtPurchase() {
	Log::info("PopupDisplayCase MAX CAT LIMIT");
	lazy<BuyIceboxLimitPopup>()->Show();
}

void BuyIceboxLimitPopup::showOffer() {
	const IceboxLimit limit;
	const std::string level = ReadXML::getString(ReadXML::Game, "game_upgradeLevel");
	m_current->setText(joined(limit.MaxLimit()));
	// The last page may be cut short: if a page held 20 and the ceiling were 190, a limit of 180
	// would be offered as 190.
	m_next->setText(joined(std::min(limit.MaxLimit() + IceboxLimit::heroesOnAPage, GarrsionData::_maxFortressLimit)));
	// The index is one behind the level on the label: index 0 reads as level 1 now and level 2
	// after buying.
	m_currentUpgrade->setText(joined(level, limit.getUpgradeIndex() + 1));
	m_nextUpgrade->setText(joined(level, limit.getUpgradeIndex() + 2));
	const int price = limit.getUpgradePrice();
	m_priceText->setText(joined(price));
	ColorManager::showPrice(*m_priceText, Player::instance().garrison.Gems() >= price);
}

void BuyIceboxLimitPopup::BuyLimit() {
	IceboxLimit limit;
	// Taken before the limit grows, because afterwards the same call could give the price of the
	// following upgrade.
	const int price = limit.getUpgradePrice();
	if (Player::instance().garrison.Gems() < price) return GoToDisplayGems();
	limit.increaseIceboxLimitByPage();
	ZevUtil::subtractRewardMaterial(RewardEnum::Gem, price);
	GameAnalyticsManager::NewResourceEvent(GameAnalyticsManager::FlowType::Sink, "Gem", static_cast<float>(price),
	                                       "Upgrade", "UpgradeIceboxLimit");
	m_purchaseCompletePrefab->Show();
	Hide();
}

void BuyIceboxLimitPopup::GoToDisplayGems() {
	Hide();
	// In the Game scene the player stays there and gets the message; from any other scene the shop
	// opens instead.
	if (Scenes::activeName() != "Game") return CurrencyDisplay::GoToShop(TabType::Gems, false);
	GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "tooltip_error_noGems"));
}

void BuyIceboxLimitPopup::GoToDismiss() {
	Hide();
	// In the roster itself, closing the window is enough.
	if (Scenes::activeName() != "IceboxScene") ZevUtil::LoadScene("IceboxScene");
}
