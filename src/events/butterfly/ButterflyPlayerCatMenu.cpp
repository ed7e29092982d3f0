/*
 * Shows the current group of avatar parts with their prices and sells the one that the player
 * taps. UpdateDisplay() fills the cases and runs again when the group's time is up and when the
 * purchase popup calls back. A tap leaves the part's id in Player, from where the preview takes
 * it, and hands the popup an item of the part's kind at the part's price.
 */
#include "events/butterfly/ButterflyPlayerCatMenu.h"

#include "avatar/PlayerCatPartDisplayCase.h"
#include "core/Player.h"
#include "events/butterfly/ButterflyPlayerCatSettings.h"
#include "frame/display/ColorManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/RowList.h"
#include "shop/purchase/PopupDisplayCase.h"

LISTED(ButterflyPlayerCatMenu)
LISTED(ButterflyTabTimer)
LISTED(ButterflyPlayerCatDisplayCase)

void ButterflyPlayerCatMenu::Show() {
	Menu::Show();
	UpdateDisplay();
}

void ButterflyPlayerCatMenu::UpdateDisplay() {
	const auto [items, end] = ButterflyPlayerCatSettings::instance().GetCurrentItemGroup();
	m_displayCases->show<Object>(
	    items, [this](Object& displayCase, const ButterflyListCat& offer) { showOnCase(displayCase, offer); },
	    {this, &ButterflyPlayerCatMenu::DisplayCaseClicked});
	// Without items there is no end worth counting to; a countdown to a time long past would have
	// nothing to wait for.
	if (items.empty()) return m_timer->stop();
	m_timer->countTo(end, {this, &ButterflyPlayerCatMenu::UpdateDisplay});
}

void ButterflyPlayerCatMenu::showOnCase(Object& displayCase, const ButterflyListCat& offer) const {
	const PlayerCatPart& part = *offer.part();
	displayCase.findBelow<PlayerCatPartDisplayCase>()->show(part, offer.partType());
	displayCase.find<Button>()->setInteractable(!part.isOwned());
	displayCase.find("Owned")->setActive(part.isOwned());
	displayCase.find("Buy")->setActive(!part.isOwned());
	const Ref<Label> price = displayCase.find("Buy")->findBelow<Label>();
	price->setText(joined(priceOf(offer)));
	ColorManager::showPrice(*price, Player::instance().garrison.Gems() >= priceOf(offer));
}

void ButterflyPlayerCatMenu::DisplayCaseClicked(ButterflyListCat offer) {
	// This has to be set before the popup opens: ButterflyPlayerCatDisplayCase::show() ignores the
	// item that it is given and draws the part remembered here.
	Player::instance().m_currentButterflyStringId = offer.m_catTypeId;
	m_chosen.Setup(itemOfKind(offer));
	// Set after Setup(), so that the price of this part stands and not that of its kind. The
	// shared item in m_skus keeps its own.
	m_chosen.price = priceOf(offer);
	lazy<PopupDisplayCase>()->Show(&m_chosen, {this, &ButterflyPlayerCatMenu::UpdateDisplay});
}

const ShopItem& ButterflyPlayerCatMenu::itemOfKind(const ButterflyListCat& offer) const {
	return *m_skus.at(static_cast<std::size_t>(offer.partType()));
}

int ButterflyPlayerCatMenu::priceOf(const ButterflyListCat& offer) const {
	// With an item of the kind at 300, a uniquePrice of 0 gives 300 and one of 450 gives 450.
	return offer.uniquePrice != 0 ? offer.uniquePrice : itemOfKind(offer).price;
}

void ButterflyTabTimer::created() {
	// The group is asked for anew at each reading, so the countdown moves on to the next group by
	// itself.
	find<CountdownLabel>()->follow(
	    [] { return ButterflyPlayerCatSettings::instance().GetCurrentItemGroup().end - ZevrinTimeWrapper::Now(); });
}

void ButterflyPlayerCatDisplayCase::show(const ShopItem&) {
	DisplayPlayerCatPart(Player::instance().m_currentButterflyStringId);
}
