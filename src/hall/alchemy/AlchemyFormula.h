#pragma once

#include "hall/alchemy/AlchemyCraftables.h"
#include "hall/alchemy/Formula.h"

// A formula of the alchemy station.
class AlchemyFormula : public Formula {
public:
	CLASS_ENUM(CraftableStatus, Available, Unavailable, TimeGated, Unlockable)
	CLASS_ENUM(Inventory, None, GuildInventory, BattleInventory)

	bool makesHero() const { return m_newCraftableType == AlchemyCraftables::Cat; }
	bool makesPet() const { return m_newCraftableType == AlchemyCraftables::Pet; }
	// What unlocks the pet among the avatar's items.
	std::string petId() const;
	// Whether the player has had its hero or its pet.
	bool isCollected() const;
	// A formula of "Winter_2026" belongs to that event and to every later winter; one of "Winter" to all winters. A
	// formula of no event is always in season.
	bool isInSeason() const;
	// The year in the name of its event, or 0.
	int eventYear() const;

	AlchemyCraftables m_newCraftableType = AlchemyCraftables::None;
	CraftableTab m_craftableTab = CraftableTab::None;
	int m_priorityOrder = 0;
	CraftableStatus m_status = CraftableStatus::Available;
	Inventory m_Inventory = Inventory::None;

	FIELDS(AlchemyFormula, m_newCraftableType, m_craftableTab, m_priorityOrder, m_status, m_Inventory)
};
