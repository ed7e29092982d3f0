#pragma once

#include "engine/scene/Object.h"
#include "shop/vip/VIP_Settings.h"

class PlayerCat;

// The player's cat in the outfit that comes with the first level of a rank.
class VIP_OutfitCard : public Component {
public:
	// It is seen from its own rank on.
	void showFor(VIP_Rank rank) { object()->setActive(rank >= level().levelRank); }
	void ShowGuildLeaderOutfit();

private:
	void enabled() override;
	const VIP_Level& level() const { return VIP_Settings::instance().levels.at(m_level - 1); }

	int m_level = 1;
	Ref<PlayerCat> m_figure;

	FIELDS(VIP_OutfitCard, m_level, m_figure)
	OPERATIONS(VIP_OutfitCard, ShowGuildLeaderOutfit)
};
