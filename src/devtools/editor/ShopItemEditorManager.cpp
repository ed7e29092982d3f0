/*
 * Reads all Unlockables once at the start and derives both lists from them by asking each item
 * whether it is owned. Claims and withdrawals all pass through setOwned, which changes the items,
 * then saves, then shows the lists again. The preview and the event's buff count work apart from
 * the lists.
 */
#include "devtools/editor/ShopItemEditorManager.h"

#include "avatar/PlayerCat.h"
#include "avatar/PlayerCatPartDisplayCase.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "devtools/NumberField.h"
#include "devtools/editor/ShopItemCard.h"
#include "engine/base/Random.h"
#include "events/ZevrinEventManager.h"
#include "events/checklist/buff/EventCatBuff.h"
#include "frame/widgets/RowList.h"
#include "heroes/definitions/CatType.h"
#include "heroes/popups/LookDisplay.h"

LISTED(ShopItemEditorManager)

void ShopItemEditorManager::started() {
	m_items = Unlockable::all();
	m_playerDisplayCase->m_playerCat->setSavedCat();
	showLists();
	showEventBuff();
}

// The lists.

std::vector<Unlockable> ShopItemEditorManager::listed(bool owned, std::string_view search) const {
	std::vector<Unlockable> items;
	std::ranges::copy_if(m_items, std::back_inserter(items),
	                     [&](const Unlockable& item) { return item.isOwned() == owned && item.matches(search); });
	return items;
}

void ShopItemEditorManager::showLists() {
	m_unclaimedGrid->show<ShopItemCard>(listed(false, m_unclaimedSearch->text()), &ShopItemCard::Initialize);
	m_claimedGrid->show<ShopItemCard>(listed(true, m_claimedSearch->text()), &ShopItemCard::Initialize);
}

void ShopItemEditorManager::FilterUnclaimed() {
	// A narrower search may have fewer pages than the one now open, so the list goes back to its
	// first.
	m_unclaimedGrid->setPage(0);
	showLists();
}

void ShopItemEditorManager::FilterClaimed() {
	m_claimedGrid->setPage(0);
	showLists();
}

void ShopItemEditorManager::setOwned(std::vector<Unlockable> items, bool owned) {
	for (const Unlockable& item : items) item.setOwned(owned);
	Player::Save(false);
	showLists();
}

void ShopItemEditorManager::AddNewGuildLeaderItems() {
	// Text that is no number counts as 0 and claims nothing.
	const auto budget =
	    static_cast<std::size_t>(NumberEntry::parse(m_randomGuildLeaderItemAmountInput->text()).value_or(0));
	if (budget == 0) return;
	std::vector<Unlockable> parts = listed(false, "");
	std::erase_if(parts, [](const Unlockable& item) { return !item.isForSale; });
	Random::shared().shuffle(parts);
	// Cutting after the shuffle is what makes the choice random. The smaller number wins: with 5
	// parts left and 8 asked for, all 5 are claimed.
	parts.resize(std::min(parts.size(), budget));
	m_unclaimedSearch->clear();
	setOwned(parts, true);
}

void ShopItemEditorManager::preview(const Unlockable& item) {
	// The two displays exclude each other. An item with an outfit must also have its m_catType,
	// which is dereferenced below; any other is shown as a part, by its first term.
	m_outfitCat->object()->setActive(bool(item.m_outfit));
	m_playerDisplayCase->object()->setActive(!item.m_outfit);
	if (item.m_outfit) return m_outfitCat->show(*item.m_catType, item.m_outfit->spritePackID, false);
	m_playerDisplayCase->setPart(item.m_partType, item.m_terms.front());
}

// The event's heroes.

void ShopItemEditorManager::UpdateEventIAPCatBuff() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	if (!event) return;
	const auto collected = std::ranges::count_if(EventCatBuff::heroes(), &ZevUtil::getCatAnyTypeCollected);
	int& stored = Player::instance().m_eventIAPCatBuffs[event->name()];
	// With 3 stored and 2 counted now, 3 stays; with 4 counted, it becomes 4.
	stored = std::max(stored, static_cast<int>(collected));
	Player::Save(false);
	showEventBuff();
}

void ShopItemEditorManager::showEventBuff() {
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	if (!event) return m_buffAmountText->setText("NO EVENT IS CURRENTLY LIVE");
	m_buffAmountText->setText(
	    joined(event->name(), " buff: ", EventCatBuff::CheckIAPCatsBought(), "/", EventCatBuff::MAX_CATS));
}
