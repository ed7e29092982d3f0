#pragma once

#include "core/garrison/Guild.h"
#include "core/rewards/RewardEnum.h"
#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/data/Fields.h"
#include "goals/missions/MissionBase.h"

#include <set>
#include <string>

// The garrison and its treasury: levels, currencies, materials, daily pools, and what was bought, claimed and
// unlocked. Setters keep each amount within its bounds and tell the change to whoever listens.
class GarrsionData : public Referent {
public:
	// The kind, and by how much it changed.
	Event<RewardEnum, int> OnGoldChanged, OnGemsChanged, OnTicketChanged, OnSoulsChanged, OnEventChanged,
	    OnMaterialChanged, OnExpGained;
	// What was asked for, before any cap.
	Event<RewardEnum, int> OnUncappedMaterialChanged, OnUncappedCurrencyRepTokenChange;
	Event<> OnLevelUp;
	Event<Guild> OnRepLevelUp;
	Event<MissionBase::UpgradeType> OnUpgraded;
	Event<RewardEnum> OnUpgradedFarming;

	// Level and experience.
	int Level() const { return _level; }
	int Exp() const { return _exp; }
	void setExp(int exp);
	float ExpProgression() const;

	// Currencies.
	int Gold() const { return _gold; }
	void setGold(int gold);
	int Gems() const { return _gems; }
	void setGems(int gems);
	int Honor() const { return _honor; }
	void setHonor(int honor);
	int CatBoxTicketCommon() const { return _catboxTicketCommon; }
	void setCatBoxTicketCommon(int tickets);
	int CatBoxTicketRare() const { return _catboxTicketRare; }
	void setCatBoxTicketRare(int tickets);
	int CatBoxTicketMythic() const { return _catboxTicketMythic; }
	void setCatBoxTicketMythic(int tickets);
	int OutfitBoxShards() const { return _outfitBoxShards; }
	void setOutfitBoxShards(int shards);
	int EventTicketRefresh() const { return _eventTicketRefresh; }
	void setEventTicketRefresh(int tickets);
	int EventTicketBox() const { return _eventTicketBox; }
	void setEventTicketBox(int tickets);

	// Souls, which players know as embers, and plushies.
	int RedCommonSoul() const { return _redCommonSoul; }
	void setRedCommonSoul(int souls);
	int GreenCommonSoul() const { return _greenCommonSoul; }
	void setGreenCommonSoul(int souls);
	int BlueCommonSoul() const { return _blueCommonSoul; }
	void setBlueCommonSoul(int souls);
	int RedRareSoul() const { return _redRareSoul; }
	void setRedRareSoul(int souls);
	int GreenRareSoul() const { return _greenRareSoul; }
	void setGreenRareSoul(int souls);
	int BlueRareSoul() const { return _blueRareSoul; }
	void setBlueRareSoul(int souls);
	int RedPlushi() const { return _redPlushi; }
	void setRedPlushi(int plushies);
	int GreenPlushi() const { return _greenPlushi; }
	void setGreenPlushi(int plushies);
	int BluePlushi() const { return _bluePlushi; }
	void setBluePlushi(int plushies);

	// Guilds. Bought tokens are a reserve that no cap limits.
	int WhiskersTokens() const { return _whiskersTokens; }
	void setWhiskersTokens(int tokens);
	int BoughtWhiskersTokens() const { return _boughtWhiskersTokens; }
	void setBoughtWhiskersTokens(int tokens);
	int MightyTokens() const { return _mightyTokens; }
	void setMightyTokens(int tokens);
	int BoughtMightyTokens() const { return _boughtMightyTokens; }
	void setBoughtMightyTokens(int tokens);
	int ZenTokens() const { return _zenTokens; }
	void setZenTokens(int tokens);
	int BoughtZenTokens() const { return _boughtZenTokens; }
	void setBoughtZenTokens(int tokens);
	int WhiskersLevel() const { return _whiskersLevel; }
	void setWhiskersLevel(int level);
	int WhiskersExp() const { return _whiskersExp; }
	void setWhiskersExp(int exp);
	int MightyLevel() const { return _mightyLevel; }
	void setMightyLevel(int level);
	int MightyExp() const { return _mightyExp; }
	void setMightyExp(int exp);
	int ZenLevel() const { return _zenLevel; }
	void setZenLevel(int level);
	int ZenExp() const { return _zenExp; }
	void setZenExp(int exp);

	// Materials, capped by the level of their station.
	int Metal() const { return _metal; }
	void setMetal(int metal);
	int Wood() const { return _wood; }
	void setWood(int wood);
	int Cloth() const { return _cloth; }
	void setCloth(int cloth);
	int RareMetal() const { return _rareMetal; }
	void setRareMetal(int metal);
	int RareWood() const { return _rareWood; }
	void setRareWood(int wood);
	int RareCloth() const { return _rareCloth; }
	void setRareCloth(int cloth);

	// Event materials.
	int Easter_Bunny() const { return _Easter_Bunny; }
	void setEaster_Bunny(int amount);
	int Easter_Feather() const { return _Easter_Feather; }
	void setEaster_Feather(int amount);
	int Easter_Paint() const { return _Easter_Paint; }
	void setEaster_Paint(int amount);
	int Valentine_Chocolate() const { return _Valentine_Chocolate; }
	void setValentine_Chocolate(int amount);
	int Valentine_Rose() const { return _Valentine_Rose; }
	void setValentine_Rose(int amount);
	int Valentine_Letter() const { return _Valentine_Letter; }
	void setValentine_Letter(int amount);
	int Lunar_Envelope() const { return _Lunar_Evelope; }
	void setLunar_Envelope(int amount);
	int Winter_Gingerbread() const { return _Winter_Gingerbread; }
	void setWinter_Gingerbread(int amount);
	int Winter_Polkagris() const { return _Winter_Polkagris; }
	void setWinter_Polkagris(int amount);
	int Winter_Snowball() const { return _Winter_Snowball; }
	void setWinter_Snowball(int amount);
	int ChristmasGift() const { return _ChristmasGift; }
	void setChristmasGift(int amount);
	int Prewinter_Dragonscale() const { return _Prewinter_Dragonscale; }
	void setPrewinter_Dragonscale(int amount);
	int Prewinter_Snowflake() const { return _Prewinter_Snowflake; }
	void setPrewinter_Snowflake(int amount);
	int Anni_Cake() const { return _Anni_Cake; }
	void setAnni_Cake(int amount);
	int Anni_Hat() const { return _Anni_Hat; }
	void setAnni_Hat(int amount);
	int Anni_Present() const { return _Anni_Present; }
	void setAnni_Present(int amount);
	int Summer_Melon() const { return _Summer_Melon; }
	void setSummer_Melon(int amount);
	int Summer_Shell() const { return _Summer_Shell; }
	void setSummer_Shell(int amount);
	int Summer_SunScreen() const { return _Summer_SunScreen; }
	void setSummer_SunScreen(int amount);
	int Halloween_Bat() const { return _Halloween_Bat; }
	void setHalloween_Bat(int amount);
	int Halloween_Bones() const { return _Halloween_Bones; }
	void setHalloween_Bones(int amount);
	int Halloween_Pumpkin() const { return _Halloween_Pumpkin; }
	void setHalloween_Pumpkin(int amount);
	int Rezaroveze_Dragonscale() const { return _Rezaroveze_Dragonscale; }
	void setRezaroveze_Dragonscale(int amount);
	int Rezaroveze_Glassbead() const { return _Rezaroveze_Glassbead; }
	void setRezaroveze_Glassbead(int amount);
	int Rezaroveze_Jaderelic() const { return _Rezaroveze_Jaderelic; }
	void setRezaroveze_Jaderelic(int amount);
	int Chari_Jade() const { return _Chari_Jade; }
	void setChari_Jade(int amount);
	int Chari_Mushroom() const { return _Chari_Mushroom; }
	void setChari_Mushroom(int amount);
	int Chari_PearlBranch() const { return _Chari_PearlBranch; }
	void setChari_PearlBranch(int amount);

	// Potions and boosters.
	int catSpeedBattlePotion() const { return _catSpeedBattlePotion; }
	void setCatSpeedBattlePotion(int potions);
	int autoTapBattle() const { return _autoTapBattle; }
	void setAutoTapBattle(int potions);
	int instantDamageBattle() const { return _instantDamageBattle; }
	void setInstantDamageBattle(int potions);
	int energyPotion() const { return _energyPotion; }
	void setEnergyPotion(int potions);
	int LevelBooster() const { return _LevelBooster; }
	void setLevelBooster(int boosters);

	// Buildings and what they hold.
	int SleepHallLevel() const { return sleepHallLevel; }
	void setSleepHallLevel(int level);
	int QuestBoardLevel() const { return questBoardLevel; }
	void setQuestBoardLevel(int level);
	int MetalLevel() const { return _metalLevel; }
	void setMetalLevel(int level);
	int WoodLevel() const { return _woodLevel; }
	void setWoodLevel(int level);
	int ClothLevel() const { return _clothLevel; }
	void setClothLevel(int level);
	void OnUpgrade(MissionBase::UpgradeType type);
	int CatCapacity() const;
	int QuestCapacity() const;
	int Fortress_Limit() const { return _Fortress_Limit; }
	void setFortress_Limit(int limit);
	int Free_Fortress_Limit_Cats() const { return _Free_Fortress_Limit_Cats; }
	void setFree_Fortress_Limit_Cats(int places);

	// What today may still bring. The first look at a pool on a new day fills it.
	int soulPool();
	void setSoulPool(int souls);
	int catTicketPool();
	void setCatTicketPool(int tickets);
	int rareCatTicketPool();
	void setRareCatTicketPool(int tickets);
	int mythicCatTicketPool();
	void setMythicCatTicketPool(int tickets);

	// The outfit box that gold buys once a week.
	void GoldOutfitBoxReset();
	bool hasBoughtGoldOutfitBox() const { return boughtGoldOutfitBox; }
	void GoldOutfitBoxBought() { boughtGoldOutfitBox = true; }

	// Offers another hero where the player has the promised one already.
	void UpdateFirstPurchaseRewardCat();

	// What was bought, claimed, unlocked, completed and crafted, by id.
	bool hasBought(const std::string& id) const;
	void addBoughtItem(const std::string& id) { boughtItems.insert(id); }
	void removeBoughtItem(const std::string& id) { boughtItems.erase(id); }
	bool hasClaimedReputationReward(const std::string& id) const { return claimedReputationRewards.contains(id); }
	void addClaimedReputationReward(const std::string& id) { claimedReputationRewards.insert(id); }
	void removeClaimedReputationReward(const std::string& id) { claimedReputationRewards.erase(id); }
	bool hasUnlockedBoxOutfit(const std::string& id) const { return unlockedBoxOutfits.contains(id); }
	void addUnlockedBoxOutfit(const std::string& id) { unlockedBoxOutfits.insert(id); }
	void removeUnlockedBoxOutfit(const std::string& id) { unlockedBoxOutfits.erase(id); }
	bool hasUnlockedAllOutfits() const;
	bool hasUnlockedAlchemyOutfit(const std::string& id) const { return unlockedAlchemyOutfits.contains(id); }
	void addUnlockedAlchemyOutfit(const std::string& id) { unlockedAlchemyOutfits.insert(id); }
	bool hasCompletedStory(const std::string& eventId) const { return completedEventStories.contains(eventId); }
	void addCompletedStory(const std::string& eventId) { completedEventStories.insert(eventId); }
	int getCompletedStoryCount() const { return static_cast<int>(completedEventStories.size()); }
	bool hasCraftedFormula(const std::string& formulaId) const { return craftedFormulas.contains(formulaId); }
	void addCraftedFormula(const std::string& formulaId) { craftedFormulas.insert(formulaId); }
	void removeCraftedFormula(const std::string& formulaId) { craftedFormulas.erase(formulaId); }

	static constexpr int _maxLevel = 999;
	static constexpr int _minFortressLimit = 32, _maxFortressLimit = 504;

	int successiveDuplicateReputationRewards = 0;
	bool WhiskersRewardAvailable = false, MightyRewardAvailable = false, ZenRewardAvailable = false;
	bool hasMadeAnyPurchase = false, hasMadeFirstPurchaseRewardBuy = false, hasClaimedFirstPurchaseReward = false;
	std::string firstPurchaseRewardCat = "rita_common";
	RewardEnum firstPurchaseRewardEmber = RewardEnum::SoulBlueRare;

private:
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

	FIELDS(GarrsionData, _level, _exp, _gold, _gems, _honor, _catboxTicketCommon, _catboxTicketRare,
	       _catboxTicketMythic, _redCommonSoul, _greenCommonSoul, _blueCommonSoul, _redRareSoul, _greenRareSoul,
	       _blueRareSoul, _redPlushi, _greenPlushi, _bluePlushi, successiveDuplicateReputationRewards, _whiskersTokens,
	       _boughtWhiskersTokens, _mightyTokens, _boughtMightyTokens, _zenTokens, _boughtZenTokens, _whiskersLevel,
	       _whiskersExp, WhiskersRewardAvailable, _mightyLevel, _mightyExp, MightyRewardAvailable, _zenLevel, _zenExp,
	       ZenRewardAvailable, _outfitBoxShards, _eventTicketRefresh, _eventTicketBox, _metal, _wood, _cloth,
	       _rareMetal, _rareWood, _rareCloth, sleepHallLevel, questBoardLevel, _metalLevel, _woodLevel, _clothLevel,
	       _soulPool, _soulPoolTime, _catTicketPool, _catTicketTime, _rareCatTicketPool, _rareCatTicketTime,
	       _mythicCatTicketPool, _mythicCatTicketTime, _catSpeedBattlePotion, _autoTapBattle, _instantDamageBattle,
	       _energyPotion, hasMadeAnyPurchase, hasMadeFirstPurchaseRewardBuy, hasClaimedFirstPurchaseReward,
	       firstPurchaseRewardCat, firstPurchaseRewardEmber, dayOfYearfirstPurchaseRewardLastShown, boughtItems,
	       claimedReputationRewards, unlockedBoxOutfits, outfitBoxResetTime, boughtGoldOutfitBox,
	       unlockedAlchemyOutfits, completedEventStories, craftedFormulas, usedRedeemCodes, _Easter_Bunny,
	       _Easter_Feather, _Easter_Paint, _Valentine_Chocolate, _Valentine_Rose, _Valentine_Letter, _Lunar_Evelope,
	       _Winter_Gingerbread, _Winter_Polkagris, _Winter_Snowball, _ChristmasGift, _Prewinter_Dragonscale,
	       _Prewinter_Snowflake, _Anni_Cake, _Anni_Hat, _Anni_Present, _Summer_Melon, _Summer_Shell, _Summer_SunScreen,
	       _Halloween_Bat, _Halloween_Bones, _Halloween_Pumpkin, _Rezaroveze_Dragonscale, _Rezaroveze_Glassbead,
	       _Rezaroveze_Jaderelic, _Chari_Jade, _Chari_Mushroom, _Chari_PearlBranch, _LevelBooster, _Fortress_Limit,
	       _Free_Fortress_Limit_Cats)
};
