/*
 * Runs the live event's shop: tabs of goods, alchemy eggs, a banner offer and a countdown. Opening
 * it sets up the tabs once and shows one of them, which leads through ActivateTab to Refresh.
 * ActivateTab chooses the current tab and grid that Refresh draws, so it has to come first. Timer
 * ticks restock the tabs while the event lasts and close the panel when it is over.
 */
#include "events/shop/EventShopPanel.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Unicode.h"
#include "events/roulette/EventRouletteMenu.h"
#include "events/shop/EventEggDisplayCase.h"
#include "frame/display/ColorManager.h"
#include "frame/menus/MenuTabManager.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "hall/alchemy/AlchemySettings.h"
#include "hall/alchemy/AlchemyStation.h"
#include "shop/Purchaser.h"
#include "shop/purchase/PopupDisplayCase.h"
#include "shop/screen/DisplayCase.h"

#include <algorithm>

LISTED(EventShopPanel)

namespace {
DisplayCaseTypes DefaultOrBig(std::size_t shopItemCount) {
	// Three items still get the big cases, four get the default ones. For eggs the result also
	// serves as an index into m_eggs.
	return shopItemCount < 4 ? DisplayCaseTypes::Big : DisplayCaseTypes::Default;
}

bool hasHeroFor(const ShopItem& look) {
	return std::ranges::any_of(Player::instance().cats.getAllCats(), [&](const auto& hero) {
		// Ids are compared by their start, so the hero counts even where the rest of its type id
		// differs from the look's.
		return ZevUtil::getStartString(hero->catTypeID) == ZevUtil::getStartString(look.catID);
	});
}
} // namespace

void EventShopPanel::ShowFromEnum(std::optional<EventShopTabType> tabType) {
	if (m_tabs.empty()) Setup();
	Window::Show();
	const auto isThere = [](const Ref<EventShopTab>& tab) { return tab->object()->active(); };
	// An empty tabType equals no tab's type, so a plain Show falls through to the first active
	// tab, as does a request for a tab that is hidden.
	auto tab = std::ranges::find_if(m_tabs, [&](const auto& tab) { return isThere(tab) && tab->m_tabType == tabType; });
	if (tab == m_tabs.end()) tab = std::ranges::find_if(m_tabs, isThere);
	m_tabBar->ShowTab(static_cast<int>(tab - m_tabs.begin()));
	// The listeners come after the tab is shown, because their handlers read the current tab.
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &EventShopPanel::TimerTick);
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &EventShopPanel::Refresh);
	WhileShown::listen(object(), Purchaser::OnInitializeComplete, this, &EventShopPanel::Refresh);
}

void EventShopPanel::Setup() {
	const ZevrinEventManager::CurrentEvent& event = *ZevrinEventManager::GetCurrentEvent();
	// The name is kept so that TimerTick asks about the event this shop was built for, and not
	// about whichever is current.
	m_eventName = event.name();
	m_title->setText(ReadXML::getString(ReadXML::Game, "menu_eventshop_" + Unicode::lowerCase(event.kind())));
	m_tabs = m_tabBar->object()->findAllBelow<EventShopTab>();
	takeStock();
	// Added after the stock is taken, so that the first activation finds items in its tab.
	m_tabBar->OnTabShown.add(this, &EventShopPanel::ActivateTab);
}

void EventShopPanel::takeStock() {
	// The current event is dereferenced here, so one must exist; TimerTick checks that its own is
	// still live before it calls this.
	for (const Ref<EventShopTab>& tab : m_tabs) tab->Setup(*ZevrinEventManager::GetCurrentEvent());
}

void EventShopPanel::TimerTick() {
	if (ZevrinEventManager::isEventLive(m_eventName)) {
		if (std::ranges::any_of(m_tabs, &EventShopTab::hasMoreToSell)) {
			takeStock();
			// New stock can change the number of items and the time of the next bundle, so the
			// current tab is activated again to pick its grid and countdown anew.
			ActivateTab(static_cast<int>(std::ranges::find(m_tabs, m_currentEventTab) - m_tabs.begin()));
		}
		return m_rouletteNotif->setActive(EventRouletteMenu::isTurnAdvised());
	}
	// A purchase question left open would outlast the shop, so it is hidden first. One that was
	// never made isn't created for this.
	if (const Ref<PopupDisplayCase> question = lazy<PopupDisplayCase>().ifMade(); question && question->isOpen())
		question->Hide();
	GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "menu_eventshop_over"));
	Hide();
}

void EventShopPanel::ActivateTab(int index) {
	m_currentEventTab = m_tabs.at(index);
	m_currentGrid = PickGrid(DefaultOrBig(m_currentEventTab->items().size()));
	const std::optional<DateTime> moreHeroes = m_currentEventTab->nextBundle;
	// A tab with no further bundle stops the countdown, which may still run from the tab before.
	moreHeroes ? m_displayTimer->countTo(*moreHeroes) : m_displayTimer->stop();
	Refresh();
}

void EventShopPanel::Refresh() {
	m_rouletteNotif->setActive(EventRouletteMenu::isTurnAdvised());
	std::vector<Ref<ShopItem>> items = m_currentEventTab->items();
	m_currentGrid->show<DisplayCase>(items, &DisplayCase::SetShopItem, {this, &EventShopPanel::DisplayCaseClicked});
	showEggs();
	showBanner();
	// The banner's item joins the list after the grid is drawn, so it counts for the purse without
	// getting a tile. It may be empty.
	items.push_back(m_currentEventTab->bannerItem());
	ShowPurseFor(items);
}

void EventShopPanel::showEggs() {
	// Both sizes of nest are cleared, even on other tabs, or eggs drawn earlier would stay
	// visible.
	for (const Ref<RowList>& nests : m_eggs) nests->clear();
	if (m_currentEventTab->m_tabType != EventShopTabType::AlchemyEggs) return;
	const std::vector<const AlchemyFormula*> eggs = AlchemySettings::instance().eggsOfSeason();
	m_eggs.at(static_cast<std::size_t>(DefaultOrBig(eggs.size())))
	    ->show<EventEggDisplayCase>(eggs, &EventEggDisplayCase::show, {this, &EventShopPanel::SendToAlchemy});
}

void EventShopPanel::showBanner() {
	const Ref<ShopItem> offer = m_currentEventTab->bannerItem();
	SetBanner(m_currentEventTab->m_bannerSprite,
	          offer ? m_currentEventTab->m_offerString : m_currentEventTab->m_bannerString);
	m_EventPackOffer->setActive(bool(offer));
	// Without an offer there is no SKU to price, and the banner keeps its plain text.
	if (!offer) return;
	m_offerPrice->setText(Purchaser::instance().getItemPriceString(offer->SKU));
	ColorManager::showPrice(*m_offerPrice, offer->canPay());
}

void EventShopPanel::BannerClicked() {
	if (const Ref<ShopItem> offer = m_currentEventTab->bannerItem()) lazy<PopupDisplayCase>()->Show(offer);
}

void EventShopPanel::DisplayCaseClicked(Ref<ShopItem> item) {
	// A look is of no use without its hero, so the player gets a tooltip in place of the purchase
	// question.
	if (m_currentEventTab->m_tabType == EventShopTabType::CatOutfits && !hasHeroFor(*item))
		return GlobalErrorTooltipManager::instance().showTooltip(
		    ReadXML::getString(ReadXML::Game, "tooltip_error_noHero"));
	lazy<PopupDisplayCase>()->Show(item);
}

void EventShopPanel::SendToAlchemy(const AlchemyFormula* egg) {
	Hide();
	lazy<AlchemyStation>()->GoToItem(CraftableTab::CatEgg, egg->m_name);
}
