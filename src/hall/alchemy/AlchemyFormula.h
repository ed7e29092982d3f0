#pragma once

#include "hall/alchemy/AlchemyCraftables.h"
#include "hall/alchemy/Formula.h"

// A formula of the alchemy station.
class AlchemyFormula : public Formula {
public:
	CLASS_ENUM(CraftableStatus, Available, Unavailable, TimeGated, Unlockable)
	CLASS_ENUM(Inventory, None, GuildInventory, BattleInventory)

	AlchemyCraftables m_newCraftableType = AlchemyCraftables::None;
	CraftableTab m_craftableTab = CraftableTab::None;
	int m_priorityOrder = 0;
	CraftableStatus m_status = CraftableStatus::Available;
	Inventory m_Inventory = Inventory::None;

	FIELDS(AlchemyFormula, m_newCraftableType, m_craftableTab, m_priorityOrder, m_status, m_Inventory)
};
