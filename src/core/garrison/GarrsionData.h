#pragma once

#include "core/garrison/Guild.h"
#include "core/rewards/Reward.h"
#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/data/Fields.h"
#include "goals/missions/MissionBase.h"

#include <algorithm>
#include <set>
#include <string>

// The garrison and its treasury: levels, currencies, materials, daily pools, and what was bought, claimed and
// unlocked. Setters keep each amount within its bounds and tell the change to whoever listens.
//
// Gems, souls, plushies, guild tokens and experience are saved at once. For all the rest the caller asks for a save
// when it is done.
class GarrsionData : public Referent {
public:
	// The kind, and by how much it changed, which may be nothing.
	Event<RewardEnum, int> OnGoldChanged, OnGemsChanged, OnTicketChanged, OnSoulsChanged, OnEventChanged,
	    OnMaterialChanged, OnExpGained;
	// Each tells the amount that was asked for, before any cap, while the old amount is still there.
	Event<RewardEnum, int> OnUncappedMaterialChanged, OnUncappedCurrencyRepTokenChange;
	Event<> OnLevelUp;
	Event<Guild> OnRepLevelUp;
	Event<MissionBase::UpgradeType> OnUpgraded;
	Event<RewardEnum> OnUpgradedFarming;

	// All that is counted, by its kind.
	static bool counts(RewardEnum kind) { return counterOf(kind) != nullptr; }
	int amount(RewardEnum kind) const;
	void setAmount(RewardEnum kind, std::int64_t amount);
	int capacity(RewardEnum kind) const;
	// How much more there is room for.
	int room(RewardEnum kind) const { return std::max(capacity(kind) - amount(kind), 0); }
	// Whether nothing of it would be lost.
	bool hasRoomFor(const std::vector<Reward>& gifts) const;
	// Also takes away, with a negative amount. Nothing grows beyond what a number can hold.
	void add(RewardEnum kind, int amount) { setAmount(kind, std::int64_t{this->amount(kind)} + amount); }
	// Adds what the player has paid for in any way. That is never lost: what finds no room stays beside the full store.
	void addPaid(RewardEnum kind, int amount);

	// Level and experience. Who gains more than a level needs loses the rest.
	int Level() const { return _level; }
	int Exp() const { return _exp; }
	void setExp(int exp);
	float expRequired() const;
	float ExpProgression() const;
	// For repairs: nobody is told, and no reward comes with it.
	void overwriteLevel(int level) { _level = std::clamp(level, 1, _maxLevel); }

	int Gold() const { return _gold; }
	void setGold(int gold) { setAmount(RewardEnum::Gold, gold); }
	int Gems() const { return _gems; }
	void setGems(int gems) { setAmount(RewardEnum::Gem, gems); }
	int Honor() const { return _honor; }
	int OutfitBoxShards() const { return _outfitBoxShards; }

	// Guilds. Bought tokens are a reserve that no cap limits. Experience earns the chest that brings the next level.
	int BoughtWhiskersTokens() const { return _boughtWhiskersTokens; }
	void setBoughtWhiskersTokens(std::int64_t tokens) { setBoughtTokens(_boughtWhiskersTokens, tokens); }
	int BoughtMightyTokens() const { return _boughtMightyTokens; }
	void setBoughtMightyTokens(std::int64_t tokens) { setBoughtTokens(_boughtMightyTokens, tokens); }
	int BoughtZenTokens() const { return _boughtZenTokens; }
	void setBoughtZenTokens(std::int64_t tokens) { setBoughtTokens(_boughtZenTokens, tokens); }
	int WhiskersLevel() const { return _whiskersLevel; }
	void setWhiskersLevel(int level) { setGuildLevel(_whiskersLevel, _whiskersExp, level); }
	int MightyLevel() const { return _mightyLevel; }
	void setMightyLevel(int level) { setGuildLevel(_mightyLevel, _mightyExp, level); }
	int ZenLevel() const { return _zenLevel; }
	void setZenLevel(int level) { setGuildLevel(_zenLevel, _zenExp, level); }
	int WhiskersExp() const { return _whiskersExp; }
	void setWhiskersExp(int exp);
	int MightyExp() const { return _mightyExp; }
	void setMightyExp(int exp);
	int ZenExp() const { return _zenExp; }
	void setZenExp(int exp);

	// Potions and boosters. The kettle brews no more potions than there is room for, and what is bought comes on top.
	int catSpeedBattlePotion() const { return _catSpeedBattlePotion; }
	void setCatSpeedBattlePotion(int potions);
	int autoTapBattle() const { return _autoTapBattle; }
	void setAutoTapBattle(int potions);
	int instantDamageBattle() const { return _instantDamageBattle; }
	void setInstantDamageBattle(int potions);
	int energyPotion() const { return _energyPotion; }
	void setEnergyPotion(int potions) { setAmount(RewardEnum::EnergyPotion, potions); }
	int LevelBooster() const { return _LevelBooster; }
	void setLevelBooster(int boosters);

	// Buildings and what they hold. Levels are counted from 0.
	int SleepHallLevel() const { return sleepHallLevel; }
	void setSleepHallLevel(int level);
	int QuestBoardLevel() const { return questBoardLevel; }
	void setQuestBoardLevel(int level); // ignores levels that there aren't
	int MetalLevel() const { return _metalLevel; }
	void setMetalLevel(int level);
	int WoodLevel() const { return _woodLevel; }
	void setWoodLevel(int level);
	int ClothLevel() const { return _clothLevel; }
	void setClothLevel(int level);
	int CatCapacity() const;   // heroes that may live in the hall at once
	int QuestCapacity() const; // unstarted quests on the board
	int Fortress_Limit() const { return _Fortress_Limit; }
	void setFortress_Limit(int limit);
	int Free_Fortress_Limit_Cats() const { return _Free_Fortress_Limit_Cats; }
	void setFree_Fortress_Limit_Cats(int places);

	// What today may still bring. The first look at a pool on a new day fills it.
	int soulPool();
	void setSoulPool(int souls) { _soulPool = souls; }
	int catTicketPool() { return refilled(_catTicketPool, _catTicketTime, RewardEnum::CatTicketCommon); }
	void setCatTicketPool(int tickets) { _catTicketPool = tickets; }
	int rareCatTicketPool() { return refilled(_rareCatTicketPool, _rareCatTicketTime, RewardEnum::CatTicketCommon); }
	void setRareCatTicketPool(int tickets) { _rareCatTicketPool = tickets; }
	int mythicCatTicketPool() {
		return refilled(_mythicCatTicketPool, _mythicCatTicketTime, RewardEnum::CatTicketCommon);
	}
	void setMythicCatTicketPool(int tickets) { _mythicCatTicketPool = tickets; }

	// The outfit box that gold buys once a week.
	void GoldOutfitBoxReset();
	bool hasBoughtGoldOutfitBox() const { return boughtGoldOutfitBox; }
	void GoldOutfitBoxBought() { boughtGoldOutfitBox = true; }
	void restartGoldOutfitBox() {
		boughtGoldOutfitBox = false;
		outfitBoxResetTime = DateTime::min();
	}

	// Offers another hero where the player has the promised one already.
	void UpdateFirstPurchaseRewardCat();

	// What was bought, claimed, unlocked, completed and crafted, by id. The pack that every event has counts as bought
	// when that of the current one was.
	bool hasBought(const std::string& id) const;
	void addBoughtItem(const std::string& id) { boughtItems.insert(id); }
	void removeBoughtItem(const std::string& id) { boughtItems.erase(id); }
	bool hasClaimedReputationReward(const std::string& id) const { return claimedReputationRewards.contains(id); }
	void addClaimedReputationReward(const std::string& id) { claimedReputationRewards.insert(id); }
	bool hasUnlockedBoxOutfit(const std::string& id) const { return unlockedBoxOutfits.contains(id); }
	void addUnlockedBoxOutfit(const std::string& id) { unlockedBoxOutfits.insert(id); }
	bool hasUnlockedAllOutfits() const;
	bool hasUnlockedAlchemyOutfit(const std::string& id) const { return unlockedAlchemyOutfits.contains(id); }
	void addUnlockedAlchemyOutfit(const std::string& id) { unlockedAlchemyOutfits.insert(id); }
	bool hasCompletedStory(const std::string& eventId) const { return completedEventStories.contains(eventId); }
	void addCompletedStory(const std::string& eventId) { completedEventStories.insert(eventId); }
	bool hasCraftedFormula(const std::string& formulaId) const { return craftedFormulas.contains(formulaId); }
	void addCraftedFormula(const std::string& formulaId) { craftedFormulas.insert(formulaId); }

	static constexpr int _maxLevel = 999;
	static constexpr int _minFortressLimit = 32, _maxFortressLimit = 504;

	int unclaimedLevels = 0; // the last so many levels, whose rewards the player has yet to collect
	int levelPutOff = 0;     // up to this one the player has put them off, and will ask for them
	int successiveDuplicateReputationRewards = 0;
	bool WhiskersRewardAvailable = false, MightyRewardAvailable = false, ZenRewardAvailable = false;
	bool hasMadeAnyPurchase = false, hasMadeFirstPurchaseRewardBuy = false, hasClaimedFirstPurchaseReward = false;
	std::string firstPurchaseRewardCat = "rita_common";
	RewardEnum firstPurchaseRewardEmber = RewardEnum::SoulBlueRare;

private:
	struct Counter;
	static const Counter* counterOf(RewardEnum kind);
	void store(RewardEnum kind, std::int64_t amount, int most);
	void setBoughtTokens(int& bought, std::int64_t tokens);
	void setGuildLevel(int& guildLevel, int& guildExp, int level);
	void setGuildExp(Guild guild, int& guildExp, int level, bool& rewardAvailable, int exp);
	void setStationLevel(int& stationLevel, int level, RewardEnum material);
	int refilled(int& pool, DateTime& refillTime, RewardEnum kind);
	void mend();

	int _level = 1, _exp = 0;
	int _gold = 0, _gems = 0, _honor = 0;
	int _catboxTicketCommon = 0, _catboxTicketRare = 0, _catboxTicketMythic = 0;
	int _redCommonSoul = 0, _greenCommonSoul = 0, _blueCommonSoul = 0;
	int _redRareSoul = 0, _greenRareSoul = 0, _blueRareSoul = 0;
	int _redPlushi = 0, _greenPlushi = 0, _bluePlushi = 0;
	int _whiskersTokens = 0, _boughtWhiskersTokens = 0, _whiskersLevel = 1, _whiskersExp = 0;
	int _mightyTokens = 0, _boughtMightyTokens = 0, _mightyLevel = 1, _mightyExp = 0;
	int _zenTokens = 0, _boughtZenTokens = 0, _zenLevel = 1, _zenExp = 0;
	int _outfitBoxShards = 0, _eventTicketRefresh = 0, _eventTicketBox = 0;
	int _metal = 0, _wood = 0, _cloth = 0, _rareMetal = 0, _rareWood = 0, _rareCloth = 0;
	int sleepHallLevel = 0, questBoardLevel = 0, _metalLevel = 0, _woodLevel = 0, _clothLevel = 0;
	int _soulPool = 0, _catTicketPool = 0, _rareCatTicketPool = 0, _mythicCatTicketPool = 0;
	DateTime _soulPoolTime, _catTicketTime, _rareCatTicketTime, _mythicCatTicketTime;
	int _catSpeedBattlePotion = 0, _autoTapBattle = 0, _instantDamageBattle = 0, _energyPotion = 0;
	int dayOfYearfirstPurchaseRewardLastShown = -1;
	std::set<std::string> boughtItems, claimedReputationRewards, unlockedBoxOutfits, unlockedAlchemyOutfits,
	    completedEventStories, craftedFormulas, usedRedeemCodes;
	DateTime outfitBoxResetTime;
	bool boughtGoldOutfitBox = false;
	int _Easter_Bunny = 0, _Easter_Feather = 0, _Easter_Paint = 0;
	int _Valentine_Chocolate = 0, _Valentine_Rose = 0, _Valentine_Letter = 0, _Lunar_Evelope = 0;
	int _Winter_Gingerbread = 0, _Winter_Polkagris = 0, _Winter_Snowball = 0, _ChristmasGift = 0;
	int _Prewinter_Dragonscale = 0, _Prewinter_Snowflake = 0;
	int _Anni_Cake = 0, _Anni_Hat = 0, _Anni_Present = 0;
	int _Summer_Melon = 0, _Summer_Shell = 0, _Summer_SunScreen = 0;
	int _Halloween_Bat = 0, _Halloween_Bones = 0, _Halloween_Pumpkin = 0;
	int _Rezaroveze_Dragonscale = 0, _Rezaroveze_Glassbead = 0, _Rezaroveze_Jaderelic = 0;
	int _Chari_Jade = 0, _Chari_Mushroom = 0, _Chari_PearlBranch = 0;
	int _LevelBooster = 0;
	int _Fortress_Limit = -1; // until the first heroes move in
	int _Free_Fortress_Limit_Cats = 0;

	// Saved games keep this order: whoever adds a member, adds it to the later ones.
	FIELDS(GarrsionData,
	       // The garrison and its purse.
	       _level, _exp, _gold, _gems, _honor, _catboxTicketCommon, _catboxTicketRare, _catboxTicketMythic,
	       // Embers and plushies.
	       _redCommonSoul, _greenCommonSoul, _blueCommonSoul, _redRareSoul, _greenRareSoul, _blueRareSoul, _redPlushi,
	       _greenPlushi, _bluePlushi,
	       // The guilds.
	       successiveDuplicateReputationRewards, _whiskersTokens, _boughtWhiskersTokens, _mightyTokens,
	       _boughtMightyTokens, _zenTokens, _boughtZenTokens, _whiskersLevel, _whiskersExp, WhiskersRewardAvailable,
	       _mightyLevel, _mightyExp, MightyRewardAvailable, _zenLevel, _zenExp, ZenRewardAvailable,
	       // Shards, and event tickets.
	       _outfitBoxShards, _eventTicketRefresh, _eventTicketBox,
	       // Materials and buildings.
	       _metal, _wood, _cloth, _rareMetal, _rareWood, _rareCloth, sleepHallLevel, questBoardLevel, _metalLevel,
	       _woodLevel, _clothLevel,
	       // What quests can still bring today.
	       _soulPool, _soulPoolTime, _catTicketPool, _catTicketTime, _rareCatTicketPool, _rareCatTicketTime,
	       _mythicCatTicketPool, _mythicCatTicketTime,
	       // Potions.
	       _catSpeedBattlePotion, _autoTapBattle, _instantDamageBattle, _energyPotion,
	       // What was bought, claimed and unlocked.
	       hasMadeAnyPurchase, hasMadeFirstPurchaseRewardBuy, hasClaimedFirstPurchaseReward, firstPurchaseRewardCat,
	       firstPurchaseRewardEmber, dayOfYearfirstPurchaseRewardLastShown, boughtItems, claimedReputationRewards,
	       unlockedBoxOutfits, outfitBoxResetTime, boughtGoldOutfitBox, unlockedAlchemyOutfits, completedEventStories,
	       craftedFormulas, usedRedeemCodes,
	       // The seasons' materials.
	       _Easter_Bunny, _Easter_Feather, _Easter_Paint, _Valentine_Chocolate, _Valentine_Rose, _Valentine_Letter,
	       _Lunar_Evelope, _Winter_Gingerbread, _Winter_Polkagris, _Winter_Snowball, _ChristmasGift,
	       _Prewinter_Dragonscale, _Prewinter_Snowflake, _Anni_Cake, _Anni_Hat, _Anni_Present, _Summer_Melon,
	       _Summer_Shell, _Summer_SunScreen, _Halloween_Bat, _Halloween_Bones, _Halloween_Pumpkin,
	       _Rezaroveze_Dragonscale, _Rezaroveze_Glassbead, _Rezaroveze_Jaderelic, _Chari_Jade, _Chari_Mushroom,
	       _Chari_PearlBranch,
	       // Boosters and beds.
	       _LevelBooster, _Fortress_Limit, _Free_Fortress_Limit_Cats,
	       // Later members.
	       unclaimedLevels, levelPutOff)
};
