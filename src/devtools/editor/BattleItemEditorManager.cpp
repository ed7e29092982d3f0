/*
 * Splits the authored pairs by isActiveBuff. The counted ones become number fields, listed once at
 * the start, which save through NumberEntry::enter; the buffs become cards, which toggleAmount
 * fills again after it has changed one and saved.
 */
#include "devtools/editor/BattleItemEditorManager.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "devtools/NumberField.h"
#include "frame/widgets/RowList.h"

LISTED(BattleItemEditorManager)

namespace {
NumberEntry counterCard(const BattleItemEditorManager::CraftableNamePair& item) {
	const AlchemyCraftables kind = item.craftableType;
	const auto write = [kind](int amount) {
		// setCraftable is handed the difference and not the total: going from 3 to 10 passes 7,
		// and going from 10 to 3 passes -7.
		ZevUtil::setCraftable(kind, amount - ZevUtil::getCraftable(kind));
		return true;
	};
	return {item.displayName, [kind] { return ZevUtil::getCraftable(kind); }, write, {item.sprite}};
}
} // namespace

void BattleItemEditorManager::started() {
	std::vector<NumberEntry> counters;
	for (const CraftableNamePair& item : m_craftableNamePairs) {
		if (!item.isActiveBuff) counters.push_back(counterCard(item));
	}
	NumberField::showAll(*m_counters, counters);
	showBuffs();
}

void BattleItemEditorManager::showBuffs() {
	const auto fill = [](Object& card, const CraftableNamePair& buff) {
		const int charges = ZevUtil::getCraftable(buff.craftableType);
		card.setName(buff.displayName);
		card.findBelow<Label>()->setText(joined(buff.displayName, ": ", charges));
		card.find("Icon")->find<Image>()->setSprite(buff.sprite);
		// One of the two buttons is always active: Add at 0 charges, Remove from 1 upwards.
		card.find("Add")->setActive(charges <= 0);
		card.find("Remove")->setActive(charges > 0);
	};
	m_buffs->show<Object>(m_craftableNamePairs | std::views::filter(&CraftableNamePair::isActiveBuff), fill,
	                      {this, &BattleItemEditorManager::toggleAmount});
}

void BattleItemEditorManager::toggleAmount(CraftableNamePair buff) {
	BuffManager& buffs = Player::instance().m_buffManager;
	// A held buff is removed whole, however many charges it has.
	const Ref<ActiveBuff> held = buffs.getAvailableBuff(ZevUtil::buffId(buff.craftableType));
	held ? buffs.removeBuff(*held) : ZevUtil::setCraftable(buff.craftableType, 1);
	Player::Save(false);
	showBuffs();
}
