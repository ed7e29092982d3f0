#pragma once

#include "heroes/life/CatClickLoot.h"

// The bags that can lie on the hall's floor. There is a fixed number of them, each hidden while it isn't needed.
class CatClickLoot_Manager : public Component {
public:
	// At a place of the world. Nothing falls while all bags are out.
	void showNewLoot(Vec2 pos, RewardEnum kind);
	void collectAll();

private:
	void started() override;

	Ref<CatClickLoot> m_lootPrefab; // to be copied
	std::vector<Ref<CatClickLoot>> m_list;

	FIELDS(CatClickLoot_Manager, m_lootPrefab)
	OPERATIONS(CatClickLoot_Manager, collectAll)
};
