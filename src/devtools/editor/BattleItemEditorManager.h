#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "hall/alchemy/AlchemyCraftables.h"

class RowList;

// The save editor's page of what alchemists make: a field for what is counted, and a button for each buff.
class BattleItemEditorManager : public Component {
public:
	struct CraftableNamePair {
		AlchemyCraftables craftableType = AlchemyCraftables::None;
		Ref<Sprite> sprite;
		std::string displayName;
		bool isActiveBuff = false;

		FIELDS(CraftableNamePair, craftableType, sprite, displayName, isActiveBuff)
	};

private:
	void started() override;
	void showBuffs();
	void toggleAmount(CraftableNamePair buff);

	std::vector<CraftableNamePair> m_craftableNamePairs;
	Ref<RowList> m_counters, m_buffs;

	FIELDS(BattleItemEditorManager, m_craftableNamePairs, m_counters, m_buffs)
};
