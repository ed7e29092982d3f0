#pragma once

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"

ENUM(VIP_Rank, Bronze, Silver, Gold, Diamond, Platina, Chroma)

// What a patron of one level has. Room for heroes comes with the level; the rest only on VIP days.
struct VIP_Level {
	int tokensNeeded = 20; // to rise to this level
	VIP_Rank levelRank = VIP_Rank::Bronze;
	int heroLimit = 8;             // more heroes in storage
	int questboardLimit = 0;       // more heroes out or about
	int eventMaterialBonus = 1;    // on top of what quests bring of a season
	float questRewardModifier = 1; // of a quest's gold and experience
	float repTokenModifier = 0;    // of guild tokens, when above 1
	bool skipAds = false;
	Ref<Sprite> guildFrame, guildExpBar, levelShield, guildLevelCoin, chatFrame;
	std::vector<std::string> baseIDs, faceIDs, outfitIDs, itemIDs, weaponIDs; // parts of the avatar that it unlocks

	FIELDS(VIP_Level, tokensNeeded, levelRank, heroLimit, questboardLimit, eventMaterialBonus, questRewardModifier,
	       repTokenModifier, skipAds, guildFrame, guildExpBar, levelShield, guildLevelCoin, chatFrame, baseIDs, faceIDs,
	       outfitIDs, itemIDs, weaponIDs)
};

// The levels of VIP players.
class VIP_Settings : public Asset {
public:
	static const VIP_Settings& instance() { return Assets::settings<VIP_Settings>(); }

	int maxLevel() const { return static_cast<int>(levels.size()); }
	// The player's; who has none yet gets the first, so ask VIP::hasVIPLevel() as well.
	const VIP_Level& getCurrentLevel() const;
	// Null at the top.
	const VIP_Level* getNextLevel() const;

	std::string m_freeTicketShopItemID = "vipTicketsFree";
	std::vector<VIP_Level> levels; // the first is level 1

	FIELDS(VIP_Settings, m_freeTicketShopItemID, levels)
};
