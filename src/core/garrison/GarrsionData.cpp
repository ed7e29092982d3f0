/*
 * Keeps the player's goods, levels and experience and the limits on them. A table ties each reward
 * kind to its field, its events and its way of saving; reading and changing go through it, and
 * changes end in store, which clamps, tells listeners and saves. Capacities come from the settings
 * and the station levels. Setters for levels and experience raise their own events, and daily or
 * weekly values are renewed when someone asks. After loading, mend brings saved numbers back into
 * range.
 */
#include "core/garrison/GarrsionData.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/rewards/RewardManager.h"
#include "core/rewards/TheRedeemer.h"
#include "core/settings/AtLevel.h"
#include "core/settings/GarrisonSettings.h"
#include "events/EventSettings.h"
#include "hall/alchemy/AlchemySettings.h"
#include "heroes/CatTypeDatabase.h"
#include "quests/QuestSettings.h"
#include "quests/reputation/ReputationSettings.h"
#include "shop/vip/VIP_Settings.h"

#include <algorithm>
#include <limits>
#include <map>

namespace {
int toInt(std::int64_t number) {
	using Limits = std::numeric_limits<int>;
	// Stops at the ends of int and doesn't wrap round: 3,000,000,000 becomes 2,147,483,647.
	return static_cast<int>(std::clamp<std::int64_t>(number, Limits::min(), Limits::max()));
}

Guild guildOf(RewardEnum token) {
	// Needs the three token kinds to follow one another in RewardEnum in the order of the Guild
	// values. The result means nothing for any other kind.
	return static_cast<Guild>(static_cast<int>(token) - static_cast<int>(RewardEnum::WhiskersToken));
}
} // namespace

// Where a kind is counted, who learns of a change, and when it is saved.
struct GarrsionData::Counter {
	// Later leaves saving to others, Now saves the player with each change, and WithProduction
	// writes the material manager's save.
	enum class Saved { Later, Now, WithProduction };
	using Changed = Event<RewardEnum, int> GarrsionData::*;

	// Each entry of the table has to set this, as it is used without a test for null.
	int GarrsionData::*stored = nullptr;
	// Told after the change, with the difference that was really stored.
	Changed changed = nullptr;
	// Told before the change, with the difference that was asked for, whatever the limit cuts off.
	Changed uncapped = nullptr;
	Saved saved = Saved::Later;
};

const GarrsionData::Counter* GarrsionData::counterOf(RewardEnum kind) {
	using enum RewardEnum;
	using enum Counter::Saved;
	using G = GarrsionData;
	// A kind that is missing here has no place in the garrison: its amount reads as 0 and storing
	// it logs an error. The event in an entry matters beyond telling listeners, since capacity
	// recognises a season's goods by OnEventChanged.
	static const std::map<RewardEnum, Counter> counters{
	    {Gold, {&G::_gold, &G::OnGoldChanged}},
	    {Gem, {&G::_gems, &G::OnGemsChanged, nullptr, Now}},
	    {HonorToken, {&G::_honor}},
	    {EnergyPotion, {&G::_energyPotion}},

	    {CatTicketCommon, {&G::_catboxTicketCommon, &G::OnTicketChanged}},
	    {CatTicketRare, {&G::_catboxTicketRare, &G::OnTicketChanged}},
	    {CatTicketMythic, {&G::_catboxTicketMythic, &G::OnTicketChanged}},
	    {OutfitBoxShard, {&G::_outfitBoxShards, &G::OnTicketChanged}},
	    {EventTicketRefresh, {&G::_eventTicketRefresh, &G::OnTicketChanged}},
	    {EventTicketBox, {&G::_eventTicketBox, &G::OnTicketChanged}},

	    {SoulRed, {&G::_redCommonSoul, &G::OnSoulsChanged, nullptr, Now}},
	    {SoulGreen, {&G::_greenCommonSoul, &G::OnSoulsChanged, nullptr, Now}},
	    {SoulBlue, {&G::_blueCommonSoul, &G::OnSoulsChanged, nullptr, Now}},
	    {SoulRedRare, {&G::_redRareSoul, &G::OnSoulsChanged, nullptr, Now}},
	    {SoulGreenRare, {&G::_greenRareSoul, &G::OnSoulsChanged, nullptr, Now}},
	    {SoulBlueRare, {&G::_blueRareSoul, &G::OnSoulsChanged, nullptr, Now}},
	    {Red_Plushi, {&G::_redPlushi, nullptr, nullptr, Now}},
	    {Green_Plushi, {&G::_greenPlushi, nullptr, nullptr, Now}},
	    {Blue_Plushi, {&G::_bluePlushi, nullptr, nullptr, Now}},

	    {WhiskersToken, {&G::_whiskersTokens, nullptr, &G::OnUncappedCurrencyRepTokenChange, Now}},
	    {MightyToken, {&G::_mightyTokens, nullptr, &G::OnUncappedCurrencyRepTokenChange, Now}},
	    {ZenToken, {&G::_zenTokens, nullptr, &G::OnUncappedCurrencyRepTokenChange, Now}},

	    {Metal, {&G::_metal, &G::OnMaterialChanged, &G::OnUncappedMaterialChanged, WithProduction}},
	    {Wood, {&G::_wood, &G::OnMaterialChanged, &G::OnUncappedMaterialChanged, WithProduction}},
	    {Cloth, {&G::_cloth, &G::OnMaterialChanged, &G::OnUncappedMaterialChanged, WithProduction}},
	    {RareMetal, {&G::_rareMetal, &G::OnMaterialChanged, &G::OnUncappedMaterialChanged, WithProduction}},
	    {RareWood, {&G::_rareWood, &G::OnMaterialChanged, &G::OnUncappedMaterialChanged, WithProduction}},
	    {RareCloth, {&G::_rareCloth, &G::OnMaterialChanged, &G::OnUncappedMaterialChanged, WithProduction}},

	    {Valentine_Chocolate, {&G::_Valentine_Chocolate, &G::OnEventChanged}},
	    {Valentine_Rose, {&G::_Valentine_Rose, &G::OnEventChanged}},
	    {Valentine_Letter, {&G::_Valentine_Letter, &G::OnEventChanged}},
	    {Lunar_Envelope, {&G::_Lunar_Evelope, &G::OnEventChanged}},
	    {Easter_Bunny, {&G::_Easter_Bunny, &G::OnEventChanged}},
	    {Easter_Feather, {&G::_Easter_Feather, &G::OnEventChanged}},
	    {Easter_Paint, {&G::_Easter_Paint, &G::OnEventChanged}},
	    {Rezaroveze_Dragonscale, {&G::_Rezaroveze_Dragonscale, &G::OnEventChanged}},
	    {Rezaroveze_Glassbead, {&G::_Rezaroveze_Glassbead, &G::OnEventChanged}},
	    {Rezaroveze_Jaderelic, {&G::_Rezaroveze_Jaderelic, &G::OnEventChanged}},
	    {Summer_Melon, {&G::_Summer_Melon, &G::OnEventChanged}},
	    {Summer_Shell, {&G::_Summer_Shell, &G::OnEventChanged}},
	    {Summer_SunScreen, {&G::_Summer_SunScreen, &G::OnEventChanged}},
	    {Anni_Cake, {&G::_Anni_Cake, &G::OnEventChanged}},
	    {Anni_Hat, {&G::_Anni_Hat, &G::OnEventChanged}},
	    {Anni_Present, {&G::_Anni_Present, &G::OnEventChanged}},
	    {Chari_Jade, {&G::_Chari_Jade, &G::OnEventChanged}},
	    {Chari_Mushroom, {&G::_Chari_Mushroom, &G::OnEventChanged}},
	    {Chari_PearlBranch, {&G::_Chari_PearlBranch, &G::OnEventChanged}},
	    {Halloween_Bat, {&G::_Halloween_Bat, &G::OnEventChanged}},
	    {Halloween_Bones, {&G::_Halloween_Bones, &G::OnEventChanged}},
	    {Halloween_Pumpkin, {&G::_Halloween_Pumpkin, &G::OnEventChanged}},
	    {Prewinter_Dragonscale, {&G::_Prewinter_Dragonscale, &G::OnEventChanged}},
	    {Prewinter_Snowflake, {&G::_Prewinter_Snowflake, &G::OnEventChanged}},
	    {Winter_Gingerbread, {&G::_Winter_Gingerbread, &G::OnEventChanged}},
	    {Winter_Polkagris, {&G::_Winter_Polkagris, &G::OnEventChanged}},
	    {Winter_Snowball, {&G::_Winter_Snowball, &G::OnEventChanged}},
	    {Winter_ChristmasGift, {&G::_ChristmasGift, &G::OnEventChanged}},
	};
	const auto found = counters.find(kind);
	return found == counters.end() ? nullptr : &found->second;
}

void GarrsionData::mend() {
	// The player and the guilds begin at level 1, the buildings below at 0. This comes first,
	// because the limits of unclaimedLevels and levelPutOff further down depend on _level.
	for (int* level : {&_level, &_whiskersLevel, &_mightyLevel, &_zenLevel}) Mend::within(*level, 1, _maxLevel);
	for (int* level : {&sleepHallLevel, &questBoardLevel, &_metalLevel, &_woodLevel, &_clothLevel}) {
		Mend::within(*level, 0, _maxLevel);
	}
	for (const auto& [name, kind] : enumNames(RewardEnum{}).all()) {
		const Counter* counter = counterOf(static_cast<RewardEnum>(kind));
		// Only amounts below 0 are mended. Those above the capacity stay, since paid goods may
		// rightly exceed it.
		if (counter) this->*counter->stored = std::max(this->*counter->stored, 0);
	}
	// Level 1 is where everyone begins and leaves nothing to claim, so at level 5 at most 4 can be
	// open.
	Mend::within(unclaimedLevels, 0, _level - 1);
	Mend::within(levelPutOff, 0, _level);
	Mend::counts(_exp, _whiskersExp, _mightyExp, _zenExp, _boughtWhiskersTokens, _boughtMightyTokens, _boughtZenTokens,
	             successiveDuplicateReputationRewards, _catTicketPool, _rareCatTicketPool, _mythicCatTicketPool,
	             _catSpeedBattlePotion, _autoTapBattle, _instantDamageBattle, _LevelBooster, _Free_Fortress_Limit_Cats);
	// Below 0 once more souls came than the day has. Those that go back with a discarded quest make up for it.
	Mend::within(_soulPool, -Mend::mostCounted, Mend::mostCounted);
	Mend::within(_Fortress_Limit, -1, _maxFortressLimit);
}

int GarrsionData::capacity(RewardEnum kind) const {
	using enum RewardEnum;
	const GarrisonSettings& settings = GarrisonSettings::instance();
	switch (kind) {
	// The common and the rare material of a station share its level but have separate tables.
	case Metal:
		return atLevel(settings.m_CommonFull, _metalLevel);
	case Wood:
		return atLevel(settings.m_CommonFull, _woodLevel);
	case Cloth:
		return atLevel(settings.m_CommonFull, _clothLevel);
	case RareMetal:
		return atLevel(settings.m_RareFull, _metalLevel);
	case RareWood:
		return atLevel(settings.m_RareFull, _woodLevel);
	case RareCloth:
	// This season gift is limited like rare cloth and so never reaches the seasons' common limit
	// below.
	case Winter_ChristmasGift:
		return atLevel(settings.m_RareFull, _clothLevel);
	case SoulRed:
	case SoulGreen:
	case SoulBlue:
		// Souls have no level, so the first entry holds throughout.
		return settings.m_SoulCommonFull.at(0);
	case SoulRedRare:
	case SoulGreenRare:
	case SoulBlueRare:
		return settings.m_SoulRareFull.at(0);
	case Red_Plushi:
		// One entry for each colour, in the order red, green, blue.
		return settings.m_PlushiFull.at(0);
	case Green_Plushi:
		return settings.m_PlushiFull.at(1);
	case Blue_Plushi:
		return settings.m_PlushiFull.at(2);
	case WhiskersToken:
	case MightyToken:
	case ZenToken:
		return ReputationSettings::instance().m_maxRepTokens;
	case EnergyPotion:
		return AlchemySettings::instance().energyPotionMax;
	default:
		break;
	}
	const Counter* counter = counterOf(kind);
	// What belongs to a season is told by its event, not by a list of its own. Kinds that are
	// neither listed above nor of a season, such as gold, have no limit but that of int.
	const bool isOfSeason = counter && counter->changed == &GarrsionData::OnEventChanged;
	return isOfSeason ? EventSettings::instance().m_eventMaterialMax : std::numeric_limits<int>::max();
}

int GarrsionData::amount(RewardEnum kind) const {
	const Counter* counter = counterOf(kind);
	// An unknown kind gives 0 here, where ZevUtil's getters give -1.
	return counter ? this->*counter->stored : 0;
}

bool GarrsionData::hasRoomFor(const std::vector<Reward>& gifts) const {
	std::map<RewardEnum, int> amounts;
	// Gifts of one kind are added up before the test: two of 60 wood don't fit into room for 100,
	// though each alone would.
	for (const Reward& gift : gifts) amounts[gift.Type] += static_cast<int>(gift.getFullAmount());
	return std::ranges::all_of(amounts, [this](const auto& gift) { return gift.second <= room(gift.first); });
}

void GarrsionData::setAmount(RewardEnum kind, std::int64_t amount) {
	// What is already above the capacity isn't cut, but it can't grow either. With a capacity of
	// 100, going from 90 to 120 stores 100, while 120 held may stay or shrink.
	store(kind, amount, std::max(capacity(kind), this->amount(kind)));
}

void GarrsionData::addPaid(RewardEnum kind, int amount) {
	// Paid goods may go past the capacity, so that the player loses nothing. Guild tokens keep
	// their limit and put the rest elsewhere.
	if (!RewardManager::isGuildToken(kind))
		return store(kind, std::int64_t{this->amount(kind)} + amount, std::numeric_limits<int>::max());
	// With room for 30, a purchase of 50 puts 30 among the tokens and 20 among the bought ones.
	const int fitting = std::min(amount, room(kind));
	add(kind, fitting);
	ZevUtil::AddBoughtRepTokens(guildOf(kind), amount - fitting);
}

void GarrsionData::store(RewardEnum kind, std::int64_t amount, int most) {
	const Counter* counter = counterOf(kind);
	if (!counter) return Log::error("The garrison has no place for ", kind);
	int& stored = this->*counter->stored;
	// Kept in 64 bits, so that the differences below can't overflow before toInt cuts them.
	const std::int64_t before = stored;
	// Comes before the change, so a listener that reads the amount still sees the old one. From 90
	// to a wished 120 with a limit of 100, this tells 30 and the event below tells 10.
	if (counter->uncapped) (this->*counter->uncapped)(kind, toInt(amount - before));
	stored = toInt(std::clamp<std::int64_t>(amount, 0, most));
	// Sent even when the limit left nothing to add; the difference is then 0.
	if (counter->changed) (this->*counter->changed)(kind, toInt(stored - before));

	// Saving comes last, so that it includes what the listeners changed.
	if (counter->saved == Counter::Saved::Now) Player::Save(false);
	if (counter->saved == Counter::Saved::WithProduction) Player::instance().matManager.m_MaterialManagerSave.Save();
}

void GarrsionData::setBoughtTokens(int& bought, std::int64_t tokens) {
	// Bought tokens have no capacity; they stop only at 0 and at the largest int.
	bought = toInt(std::max<std::int64_t>(tokens, 0));
	Player::Save(false);
}

// Using more than there are leaves 0. The most that may be held is not applied here but is known
// to AlchemySettings.
void GarrsionData::setCatSpeedBattlePotion(int potions) { _catSpeedBattlePotion = std::max(potions, 0); }

void GarrsionData::setAutoTapBattle(int potions) { _autoTapBattle = std::max(potions, 0); }

void GarrsionData::setInstantDamageBattle(int potions) { _instantDamageBattle = std::max(potions, 0); }

void GarrsionData::setLevelBooster(int boosters) { _LevelBooster = std::clamp(boosters, 0, 999); }

float GarrsionData::expRequired() const {
	const std::vector<int>& table = GarrisonSettings::instance().expRequiredPerLevel;
	const int last = static_cast<int>(table.size()) - 1;
	// The last entry isn't used by itself but is the base for all levels from there on. With ten
	// entries and 5000 as the last, level 3 reads its own entry and level 9 needs 9 * 450 + 5000 =
	// 9050. The table must not be empty.
	return static_cast<float>(_level < last ? table.at(_level) : _level * 450 + table.at(last));
}

float GarrsionData::ExpProgression() const { return static_cast<float>(_exp) / expRequired(); }

void GarrsionData::setExp(int exp) {
	// At the highest level experience stays at 0, with no event and no save.
	if (_level >= _maxLevel) {
		_exp = 0;
		return;
	}
	const int before = _exp;
	_exp = exp;
	Log::debug("GarrsionData Exp exp ", _exp);
	// One call raises one level at most and the surplus isn't kept: if 100 are needed, 350 give
	// one level and 0 experience.
	if (static_cast<float>(_exp) >= expRequired()) {
		++_level;
		++unclaimedLevels;
		_exp = 0;
		Log::debug("GarrsionData Exp exp ", _exp, " totalExp ", _exp, " level ", _level);
		// Told once the level, the open rewards and the experience are set, so listeners see the
		// new state.
		OnLevelUp();
	} else if (_exp > before) {
		// Only a gain without a new level is told here, as the difference and not the total.
		OnExpGained(RewardEnum::Experience, _exp - before);
	}
	Player::Save(false);
}

void GarrsionData::setGuildLevel(int& guildLevel, int& guildExp, int level) {
	// At the highest level the old one stays, which callers can notice by reading it again. The
	// experience goes back to 0 either way.
	if (guildLevel < ReputationSettings::instance().m_maxRepLevel) guildLevel = level;
	guildExp = 0;
}

void GarrsionData::setWhiskersExp(int exp) {
	setGuildExp(Guild::Whiskers, _whiskersExp, _whiskersLevel, WhiskersRewardAvailable, exp);
}

void GarrsionData::setMightyExp(int exp) {
	setGuildExp(Guild::Mighty, _mightyExp, _mightyLevel, MightyRewardAvailable, exp);
}

void GarrsionData::setZenExp(int exp) { setGuildExp(Guild::Zen, _zenExp, _zenLevel, ZenRewardAvailable, exp); }

// Works on the fields of whichever guild the caller hands in, by reference. Neither the level nor
// the experience is reset here, which is left to setGuildLevel. So with 100 needed, both 110 and a
// later 120 set the mark and tell listeners.
void GarrsionData::setGuildExp(Guild guild, int& guildExp, int level, bool& rewardAvailable, int exp) {
	guildExp = exp;
	if (exp >= ReputationSettings::instance().GetRequiredExp(level)) {
		rewardAvailable = true;
		OnRepLevelUp(guild);
	}
	Player::Save(false);
}

void GarrsionData::setSleepHallLevel(int level) {
	sleepHallLevel = level;
	OnUpgraded(MissionBase::UpgradeType::Sleephall);
}

void GarrsionData::setQuestBoardLevel(int level) {
	// The level is an index into the table that QuestCapacity reads, so with four entries only 0
	// to 3 are taken. Others are ignored without an event.
	if (level < 0 || level >= static_cast<int>(QuestSettings::instance().MaxQuestAmount.size())) return;
	questBoardLevel = level;
	OnUpgraded(MissionBase::UpgradeType::QuestBoard);
}

void GarrsionData::setMetalLevel(int level) { setStationLevel(_metalLevel, level, RewardEnum::Metal); }
void GarrsionData::setWoodLevel(int level) { setStationLevel(_woodLevel, level, RewardEnum::Wood); }
void GarrsionData::setClothLevel(int level) { setStationLevel(_clothLevel, level, RewardEnum::Cloth); }

void GarrsionData::setStationLevel(int& stationLevel, int level, RewardEnum material) {
	stationLevel = level;
	// The event names the common material, though the station's level also decides the room for
	// the rare one.
	OnUpgradedFarming(material);
	Log::debug("Upgrading ", material, " Farm");
}

int GarrsionData::CatCapacity() const {
	const int guests =
	    Player::instance().vipManager.hasVIPLevel() ? VIP_Settings::instance().getCurrentLevel().questboardLimit : 0;
	return atLevel(GarrisonSettings::instance().sleepHallCapacity, sleepHallLevel) + guests;
}

int GarrsionData::QuestCapacity() const { return atLevel(QuestSettings::instance().MaxQuestAmount, questBoardLevel); }

void GarrsionData::setFortress_Limit(int limit) {
	_Fortress_Limit = std::clamp(limit, _minFortressLimit, _maxFortressLimit);
	Player::Save(false);
}

void GarrsionData::setFree_Fortress_Limit_Cats(int places) {
	_Free_Fortress_Limit_Cats = places;
	Player::Save(false);
}

int GarrsionData::soulPool() {
	const SoulInfo* soul = RewardManager::getTodaySoul();
	// The pool is refilled by the cap of today's soul. On a day without a soul, what is left is
	// returned as it stands.
	return soul ? refilled(_soulPool, _soulPoolTime, soul->m_soulType) : _soulPool;
}

int GarrsionData::refilled(int& pool, DateTime& refillTime, RewardEnum kind) {
	// Compares dates and not hours: a pool filled at 23:50 is filled again at 00:05. A date ahead
	// of today also counts as another day, so a clock set back can't block the pool.
	if (refillTime.date() == ZevrinTimeWrapper::Today()) return pool;
	const auto& caps = GarrisonSettings::instance().m_capPerDay;
	const auto cap = std::ranges::find(caps, kind, &RewardCapPerDay::m_type);
	// A kind without a daily cap in the settings gets an empty pool, not an endless one.
	pool = cap == caps.end() ? 0 : cap->m_cap;
	// Marks today as done, so later calls return what remains of the pool.
	refillTime = ZevrinTimeWrapper::Now();
	return pool;
}

void GarrsionData::GoldOutfitBoxReset() {
	// The coming Monday at midnight is both the latest end that a saved wait may have and the next
	// end. With Monday the 8th saved, a call on Wednesday the 10th clears the purchase and sets
	// Monday the 15th.
	const DateTime nextWeek = ZevrinTimeWrapper::StartOfWeek().addDays(7);
	if (!ZevrinTimeWrapper::IsOver(outfitBoxResetTime, nextWeek)) return;
	boughtGoldOutfitBox = false;
	outfitBoxResetTime = nextWeek;
	Log::debug("Outfit Box Reset Time set to : ", outfitBoxResetTime.text());
}

void GarrsionData::UpdateFirstPurchaseRewardCat() {
	const CatCollection& cats = Player::instance().cats;
	// The offer changes only once the player has the cat, so that a purchase never brings a
	// duplicate while there is a new one to give.
	if (!cats.isCatCollected(firstPurchaseRewardCat)) return;
	const std::string other = cats.getNewBoxCatByRarity(CatSettings::Grade::Mythic);
	// With no new Mythic cat left, the old offer stays.
	if (other.empty()) return;
	firstPurchaseRewardCat = other;
	// Changed together with the cat, because the material has to fit it.
	firstPurchaseRewardEmber = CatTypeDatabase::instance().getCatType(other)->m_materialType;
}

bool GarrsionData::hasBought(const std::string& id) const {
	// The event pack has one id for all events, so while one is live it is looked up under the
	// longer id of that event. A purchase in one event then doesn't count for the next.
	const bool isEventPack = id == TheRedeemer::BundleEventPack && ZevrinEventManager::isAnyEventLive();
	return boughtItems.contains(isEventPack ? TheRedeemer::GetCurrentEventPackLongID() : id);
}

bool GarrsionData::hasUnlockedAllOutfits() const {
	// True as well when the settings list no box outfits.
	return std::ranges::all_of(GarrisonSettings::instance().m_boxOutfits,
	                           [this](const auto& outfit) { return hasUnlockedBoxOutfit(outfit.id); });
}
