/*
 * Runs the main shop's window. Show settles which tabs can be seen and has the tab bar open one,
 * which leads to ActivateTab. That loads the tab's goods, picks the grid and calls Refresh, which
 * redraws prompts, tiles, banner and purse from the current tab. Refresh also runs when windows
 * open or close and when the store becomes ready, so a purchase needs no call of its own.
 */
#include "shop/screen/Shop.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "engine/data/Preferences.h"
#include "frame/display/ColorManager.h"
#include "frame/menus/MenuTabManager.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "quests/reputation/GuildStanding.h"
#include "shop/Purchaser.h"
#include "shop/purchase/PopupDisplayCase.h"
#include "shop/screen/DisplayCase.h"
#include "shop/screen/ShopTab.h"

#include <algorithm>

LISTED(Shop)

namespace {
constexpr const char* purseExplainedKey = "PurseIntroduced";
} // namespace

void Shop::created() {
	// A tab's place in this list doubles as its index in the tab bar, so both must keep the same
	// order.
	m_tabs = m_tabBar->object()->findAllBelow<ShopTab>();
	m_tabBar->OnTabShown.add(this, &Shop::ActivateTab);
}

void Shop::Show(TabType type) {
	Window::Show();
	m_tabs.at(indexOf(TabType::Gems))->object()->setActive(!Player::instance().tutManager.m_isTutorial);
	m_tabs.at(indexOf(TabType::RepToken))->object()->setActive(GuildStanding::areGuildsUnlocked());
	const int asked = indexOf(type);
	// Relies on the two setActive calls above. If tokens are asked for before the guilds are
	// unlocked, that tab is inactive and the upgrades open in its place.
	m_tabBar->ShowTab(m_tabs.at(asked)->object()->active() ? asked : indexOf(TabType::Upgrade));
	// Every purchase ends with a window that opens or closes, also one that the store delivers late.
	WhileShown::listen(object(), ScreenStack::instance().OnChanged, this, &Shop::Refresh);
	WhileShown::listen(object(), Purchaser::OnInitializeComplete, this, &Shop::Refresh);
}

void Shop::ShowResourceMessage(TabType type) const {
	// Any type other than Gold and Gems gets the message about embers.
	const char* message = type == TabType::Gold   ? "tooltip_error_noGold"
	                      : type == TabType::Gems ? "tooltip_error_noGems"
	                                              : "tooltip_error_noembers";
	GlobalErrorTooltipManager& tooltips = GlobalErrorTooltipManager::instance();
	tooltips.hideTooltip(); // one that still shows would swallow this one
	tooltips.showTooltip(ReadXML::getString(ReadXML::Game, message));
}

int Shop::indexOf(TabType type) const {
	// For a type without a tab this gives the size of m_tabs, which the checked at() in Show
	// rejects.
	const auto found = std::ranges::find_if(m_tabs, [&](const Ref<ShopTab>& tab) { return tab->m_tabType == type; });
	return static_cast<int>(found - m_tabs.begin());
}

void Shop::ActivateTab(int index) {
	// The tab and its goods must be in place before Refresh, which reads both, and so must the
	// grid picked below.
	currentTab = m_tabs.at(index);
	currentTab->LoadTab();
	m_explainsPurse = currentTab->m_tabType == TabType::Gems && !Preferences::instance().has(purseExplainedKey);
	// Stored at the first visit to the gems, while m_explainsPurse stays true until a tab is
	// activated again. The refreshes in between thus keep the explanation on the banner.
	if (m_explainsPurse) Preferences::instance().set(purseExplainedKey, 1);
	m_currentGrid = PickGrid(currentTab->m_gridType);
	Refresh();
}

void Shop::Refresh() {
	CheckPrompts(); // first, since the tiles' marks follow what it finds
	std::vector<Ref<ShopItem>> items = currentTab->offeredItems();
	m_soldOut->setActive(items.empty());
	m_currentGrid->show<DisplayCase>(items, &DisplayCase::SetShopItem, {this, &Shop::DisplayCaseClicked});
	showBanner();
	// Added after the tiles are made, so that it counts for the purse without getting a tile. It
	// may be empty, which ShowPurseFor allows.
	items.push_back(currentTab->bannerItem());
	ShowPurseFor(items);
}

void Shop::CheckPrompts() {
	NotificationManager& news = Player::instance().notifManager;
	m_boxesPrompt->setActive(!news.getBoxes().empty());
	m_upgradesPrompt->setActive(!news.getUpgrades().empty());
	CheckFreeGemAd();
}

void Shop::CheckFreeGemAd() { m_freeGemTabNotif->setActive(Player::instance().notifManager.IsFreeGemAvailable()); }

void Shop::showBanner() {
	const Ref<ShopItem> offer = currentTab->bannerItem();
	if (m_explainsPurse)
		SetBanner(m_purseSprite, {"Game", "tooltip_purse"});
	else
		SetBanner(currentTab->m_bannerSprite, offer ? currentTab->m_offerStringID : currentTab->m_bannerStringID);
	const bool sellsGems = currentTab->m_tabType == TabType::Gems;
	m_freeGemAd->setActive(sellsGems);
	// The bag fills the space that neither an offer nor the free gems take up.
	m_bag->setActive(!offer && !sellsGems);
	m_bannerButton->setActive(bool(offer));
	if (!offer) return;
	m_bannerPrice->setText(Purchaser::instance().getItemPriceString(offer->SKU));
	ColorManager::showPrice(*m_bannerPrice, offer->canPay());
}

void Shop::BannerClicked() {
	// Looked up again at the press, since the item may have been bought by now and then there is
	// nothing to open.
	if (const Ref<ShopItem> offer = currentTab->bannerItem()) DisplayCaseClicked(offer);
}

void Shop::DisplayCaseClicked(Ref<ShopItem> item) { lazy<PopupDisplayCase>()->Show(item); }
