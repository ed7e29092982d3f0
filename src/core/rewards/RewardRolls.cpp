/*
 * Works out what quests pay: gold and experience follow from the quest's level, duration and
 * slots, and extra rewards are drawn by weight from tables. RewardInfoToReward() turns a drawn row
 * into an amount that suits the level, or into nothing. Tickets and souls also count against pools
 * in the garrison. They are taken when the reward is made, not when it is paid, and stamped with
 * the day so that giveBackPooledRewards() can return them on that same day.
 */
#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/rewards/RewardManager.h"
#include "core/rewards/TicketRandomizer.h"
#include "core/settings/AtLevel.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/assets/Rules.h"
#include "events/EventSettings.h"
#include "quests/QuestSettings.h"
#include "quests/QuestType.h"
#include "shop/vip/VIP_Settings.h"

#include <algorithm>

namespace {
GarrsionData& stores() { return Player::instance().garrison; }

// What VIP days make of a quest, or null without them.
const VIP_Level* vipBenefits() {
	return Player::instance().vipManager.isVIPStatusActive() ? &VIP_Settings::instance().getCurrentLevel() : nullptr;
}

float vipModifier() {
	const VIP_Level* vip = vipBenefits();
	return vip ? vip->questRewardModifier : 1;
}

// The modifier and the party raise only the base; pay for time and the bonus are added as they
// are. A base of 100, a modifier of 1.5, 3 slots, a duration of 20 at 10 each and a bonus of 5
// make 150 * 1.5 + 200 + 5 = 430.
int goldOf(const QuestType& quest, float modifier) {
	const QuestSettings& settings = QuestSettings::instance();
	const float base = static_cast<float>(atLevel(settings.m_BaseGold, quest.level)) * modifier;
	const int forTime = atLevel(settings.m_GoldPerMin, quest.level) * static_cast<int>(quest.duration);
	const float forParty = 1 + 0.25f * static_cast<float>(quest.slots - 1);
	return static_cast<int>(base * forParty + static_cast<float>(forTime + quest.bonsuGold));
}

// Here each slot counts in full, and the base is cut to a whole number before it is multiplied: a
// base of 15 with a modifier of 1.5 gives 22, and 3 slots make that 66, not 67.
int experienceOf(const QuestType& quest, float modifier) {
	const QuestSettings& settings = QuestSettings::instance();
	const int base = static_cast<int>(modifier * static_cast<float>(atLevel(settings.m_BaseExperience, quest.level)));
	const int forTime = atLevel(settings.m_ExpPerMin, quest.level) * static_cast<int>(quest.duration);
	return base * quest.slots + forTime + quest.bonusExp;
}

// A bonus may be negative, so the sums are checked for each authored quest. The modifier of 1 is
// that of a player without VIP days.
const Rule<QuestType> s_payRule([](const QuestType& quest) {
	Rules::demand(goldOf(quest, 1) >= 0, "`bonsuGold` takes more than the quest pays");
	Rules::demand(experienceOf(quest, 1) >= 0, "`bonusExp` takes more than the quest pays");
});

// An amount below one is no reward at all. Nothing is rounded here: callers that want whole
// amounts truncate first.
std::optional<Reward> some(float amount, RewardEnum kind) {
	return amount >= 1 ? std::optional(Reward(amount, kind)) : std::nullopt;
}

// giveBackPooledRewards() goes by this stamp, so whatever takes from a pool has to pass through
// here or it can't be put back.
Reward takenToday(Reward reward) {
	reward.takenOn = ZevrinTimeWrapper::Today();
	return reward;
}

// How many tickets of a kind quests may still bring today.
struct Pool {
	RewardEnum kind;
	int (GarrsionData::*left)();
	void (GarrsionData::*setLeft)(int);

	// Sets no lower limit: whoever takes from the pool checks first that something is left.
	void change(int amount) const { (stores().*setLeft)((stores().*left)() + amount); }
};

// Null for kinds that have none.
const Pool* ticketPool(RewardEnum kind) {
	using G = GarrsionData;
	// Static because the returned pointer leads into this table and must outlive the call.
	static constexpr std::array pools{
	    Pool{RewardEnum::CatTicketCommon, &G::catTicketPool, &G::setCatTicketPool},
	    Pool{RewardEnum::CatTicketRare, &G::rareCatTicketPool, &G::setRareCatTicketPool},
	    Pool{RewardEnum::CatTicketMythic, &G::mythicCatTicketPool, &G::setMythicCatTicketPool}};
	const auto pool = std::ranges::find(pools, kind, &Pool::kind);
	return pool == pools.end() ? nullptr : &*pool;
}

template<class Row> std::vector<int> ticketsOf(const std::vector<Row>& rows) {
	std::vector<int> tickets;
	for (const Row& row : rows) tickets.push_back(row.tickets);
	return tickets;
}

// One draw for a table and no second try: when the drawn row yields nothing at this level, the
// table adds nothing.
void rollFrom(const std::vector<RewardInfo>& table, int questLevel, std::vector<Reward>& rewards) {
	if (table.empty()) return;
	const RewardInfo& drawn = table[TicketRandomizer::Random(ticketsOf(table))];
	if (const auto reward = RewardManager::RewardInfoToReward(drawn, questLevel)) rewards.push_back(*reward);
}
} // namespace

bool RewardManager::isGuildToken(RewardEnum kind) {
	return kind == RewardEnum::WhiskersToken || kind == RewardEnum::MightyToken || kind == RewardEnum::ZenToken;
}

int RewardManager::CalcGold(const QuestType& quest) { return goldOf(quest, vipModifier()); }

int RewardManager::CalcExperience(const QuestType& quest) { return experienceOf(quest, vipModifier()); }

std::vector<Reward> RewardManager::getFixedRewards(const QuestType& quest) {
	Player& player = Player::instance();
	const VIP_Level* vip = vipBenefits();
	std::vector<Reward> rewards;
	for (const Reward& promised : quest.Rewards) {
		// The VIP factor is applied to a copy, so the quest keeps its own promise and a second
		// call doesn't multiply it again.
		Reward& reward = rewards.emplace_back(promised.copy());
		if (vip && vip->repTokenModifier > 1 && isGuildToken(reward.Type)) reward.amount *= vip->repTokenModifier;
	}

	const bool isDoubled =
	    !player.tutManager.m_isTutorial && player.m_buffManager.getAvailableBuff("DoubleGoldDoubleExp");
	for (const RewardEnum kind : {RewardEnum::Experience, RewardEnum::Gold}) {
		Reward& reward = rewards.emplace_back(quest, kind);
		// The doubling is kept apart from the amount: 200 gold stays an `amount` of 200 and gets a
		// `subAmount` of 200 beside it.
		if (isDoubled) reward.subAmount = reward.amount;
	}
	return rewards;
}

std::vector<Reward> RewardManager::getReward(const QuestType& quest) {
	std::vector<Reward> rewards = getFixedRewards(quest);
	// Returned unsorted: the quest's own rewards in their order, then experience, then gold.
	if (Player::instance().tutManager.m_isTutorial || !quest.hasExtraRewards()) return rewards;
	std::ranges::copy(rollExtraRewards(quest.level), std::back_inserter(rewards));
	orderRewards(rewards);
	return rewards;
}

// With a list of Gold and Wood, gold sorts as 0, wood as 1 and all else as -1. The sort is stable,
// so rewards with the same place keep the order in which they were added.
void RewardManager::orderRewards(std::vector<Reward>& rewards) {
	// Kinds without a place come first.
	std::ranges::stable_sort(rewards, {}, [](const Reward& reward) {
		const auto& order = GarrisonSettings::instance().m_RewardOrderList;
		const auto place = std::ranges::find(order, reward.Type, &RewardOrder::m_type);
		return place == order.end() ? -1 : place - order.begin();
	});
}

std::vector<Reward> RewardManager::rollExtraRewards(int questLevel) {
	const GarrisonSettings& settings = GarrisonSettings::instance();
	// A copy, because the gem row is changed below to suit this one quest's level, and the
	// settings must stay as they are.
	std::vector<RewardInfo> table = settings.m_rewInfoList;
	if (GarrisonSettings::IsSteamVersion()) {
		const int gems = static_cast<int>(settings.m_desktopGemLevelCurve(static_cast<float>(questLevel)));
		const auto gem = std::ranges::find(table, RewardEnum::Gem, &RewardInfo::m_enum);
		// Where the curve gives no gems, the row keeps its authored amount and tickets.
		if (gems > 0 && gem != table.end()) {
			gem->amount = gems;
			gem->tickets = settings.m_desktopGemTickets;
		}
	}

	std::vector<Reward> rewards;
	rollFrom(table, questLevel, rewards);
	// Event tables don't compete with the ordinary one: each has its own draw, so two event tables
	// can bring up to three extra rewards in all.
	for (const auto& eventTable : ZevrinEventManager::getRewardsForEvent()) rollFrom(eventTable, questLevel, rewards);
	return rewards;
}

// Not a mere conversion: tickets and souls leave their pools during this call, so it must not be
// used just to look at what a row would bring.
std::optional<Reward> RewardManager::RewardInfoToReward(const RewardInfo& info, int questLevel) {
	const GarrisonSettings& settings = GarrisonSettings::instance();
	const auto level = static_cast<float>(questLevel);
	const auto amount = static_cast<float>(info.amount);
	const auto* event = ZevrinEventManager::GetCurrentEvent();
	switch (info.m_enum) {
	case RewardEnum::CatContract:
	case RewardEnum::SpecialCat:
	case RewardEnum::NONE:
		return {};
	case RewardEnum::Gem:
		// No curve is applied to gems here; on Steam rollExtraRewards() has already put the
		// level's amount into the row.
		return Reward(amount, info.m_enum);
	case RewardEnum::Metal:
	case RewardEnum::Wood:
	case RewardEnum::Cloth:
		// Common materials keep their fraction, while rare ones lose it: a curve value of 1.5 and
		// an amount of 3 give 4.5 here, but 4 below.
		return some(settings.m_MaterialLevelCurve(level) * amount, info.m_enum);
	case RewardEnum::RareMetal:
	case RewardEnum::RareWood:
	case RewardEnum::RareCloth:
		return some(std::trunc(settings.m_RareMaterialLevelCurve(level) * amount), info.m_enum);
	case RewardEnum::CatTicket:
		return getRandomCatTicket(questLevel);
	case RewardEnum::DailySoul:
		// When today's are used up, one in ten still comes.
		if (stores().soulPool() <= 0 && Random::shared().range(0, 100) >= 10) return {};
		// May therefore be reached with an empty pool, from which getDailySoul() still subtracts
		// one.
		return getDailySoul(questLevel);
	case RewardEnum::Winter_ChristmasGift:
		// Needs the winter event to be running and a quest of level 7 or higher.
		if (!event || event->m_type != ZevrinEventManager::EventType::Winter || questLevel <= 6) return {};
		return Reward(1, info.m_enum);
	case RewardEnum::Lunar_Envelope:
		if (!event || !event->isSubEventLive(info.subEvent)) return {};
		// The row's own `amount` has no say here; the curve alone decides how many envelopes come.
		return some(std::trunc(EventSettings::instance().m_anniversarySpawnCurve(level)), info.m_enum);
	default:
		return some(std::trunc(EventSettings::instance().m_anniversarySpawnCurve(level) * amount), info.m_enum);
	}
}

std::optional<Reward> RewardManager::getRandomCatTicket(int questLevel) {
	const GarrisonSettings& settings = GarrisonSettings::instance();
	const std::vector<int> tickets = ticketsOf(settings.m_catTicketRewChance);
	if (tickets.empty()) return {};
	const int drawn = Random::shared().range(0, TicketRandomizer::SumIntArray(tickets));
	const RewardEnum kind = settings.m_catTicketRewChance[TicketRandomizer::holder(drawn, tickets)].type;

	const auto level = static_cast<float>(questLevel);
	// A ticket too good for the level is not swapped for a lesser one; the draw is simply lost.
	// Asking this before the pool is touched means that such a draw uses up nothing of the day's
	// supply.
	if (kind == RewardEnum::CatTicketRare && settings.m_RareMaterialLevelCurve(level) < 1) return {};
	if (kind == RewardEnum::CatTicketMythic && settings.m_MythicTicketLevelCurve(level) < 1) return {};
	if (const Pool* pool = ticketPool(kind)) {
		if ((stores().*pool->left)() < 1) return {};
		pool->change(-1);
		return takenToday(Reward(1, kind));
	}
	return Reward(1, kind);
}

std::optional<Reward> RewardManager::getDailySoul(int questLevel) {
	const SoulInfo* soul = getTodaySoul();
	if (!soul) return {};
	const GarrisonSettings& settings = GarrisonSettings::instance();
	const bool isCommon = soul->m_soulType == RewardEnum::SoulRed || soul->m_soulType == RewardEnum::SoulGreen ||
	                      soul->m_soulType == RewardEnum::SoulBlue;
	const Curve& curve = isCommon ? settings.m_SoulLevelCurve : settings.m_RareSoulLevelCurve;
	// A curve value of 0.4 with an amount of 2 makes 0.8, which is cut to 0 and so brings no
	// reward.
	const auto reward =
	    some(std::trunc(curve(static_cast<float>(questLevel)) * static_cast<float>(soul->m_amount)), soul->m_soulType);
	if (!reward) return {};
	// Only now, when there surely is a reward, does the pool pay for it.
	stores().setSoulPool(stores().soulPool() - 1);
	return takenToday(*reward);
}

const SoulInfo* RewardManager::getTodaySoul() {
	// Moves a week that starts with Sunday as 0 to one that starts with Monday as 0: Sunday
	// becomes (0 + 6) % 7 = 6 and Monday (1 + 6) % 7 = 0.
	const auto today = static_cast<SoulInfo::DayEnum>((ZevrinTimeWrapper::Now().dayOfWeek() + 6) % 7);
	const std::vector<SoulInfo>& souls = GarrisonSettings::instance().m_soulInfoList;
	const auto found = std::ranges::find(souls, today, &SoulInfo::m_day);
	return found == souls.end() ? nullptr : &*found;
}

void RewardManager::giveBackPooledRewards(const std::vector<Reward>& rewards) {
	for (const Reward& reward : rewards) {
		// Passes over rewards that came from no pool and those taken on an earlier day, which
		// would otherwise swell today's supply.
		if (reward.takenOn != ZevrinTimeWrapper::Today()) continue;
		if (const Pool* pool = ticketPool(reward.Type)) {
			pool->change(1);
		} else {
			// Only tickets and souls are ever stamped, so a stamped reward without a ticket pool
			// is a soul. Another pooled kind would need its own branch here.
			stores().setSoulPool(stores().soulPool() + 1);
		}
	}
}
