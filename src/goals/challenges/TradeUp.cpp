/*
 * Works out the trade-up of one challenge type from the player's saved ChallengeGroup and the
 * clock. A TradeUp holds just its type, so several objects of one type share the same record.
 * start() writes the record, the passing of finishTime turns Brewing into Ready, and claim() marks
 * the record as crafted. After that the record keeps the state at Earned until its turn ends, when
 * formula() goes back to the challenge on offer.
 */
#include "goals/challenges/TradeUp.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "services/AnalyticsManager.h"
#include "shop/gifts/HeroGift.h"

#include <algorithm>

namespace {
// What can be earned only once, or would open nothing any more.
bool hasAllOf(const ChallengeFormula& formula) {
	const GarrsionData& garrison = Player::instance().garrison;
	// Decided before the reward type is looked at, so a Consumable shard formula also counts as
	// earned once every outfit is unlocked.
	if (formula.m_reward.Type == RewardEnum::OutfitBoxShard) return garrison.hasUnlockedAllOutfits();
	return formula.m_challengeRewardType == ChallengeRewardType::Permanent &&
	       garrison.hasCraftedFormula(formula.m_challengeId);
}
} // namespace

bool TradeUp::AnyChallengeFinished() {
	return std::ranges::any_of(std::array{Type::Daily, Type::Weekly, Type::Monthly},
	                           [](Type type) { return TradeUp(type).state() == State::Ready; });
}

void TradeUp::adoptOldTradeUp() {
	Player& player = Player::instance();
	if (player.m_tradeUpCurrentCraftableString.empty() && player.m_tradeUpCurrentCraftable == AlchemyCraftables::None)
		return;
	TradeUp(Type::Monthly).record("challenge_knight_shiny", player.m_tradeUpFinishTime);
	// Clearing both old fields makes a later call return early. Otherwise it would overwrite the
	// monthly record again.
	player.m_tradeUpCurrentCraftableString.clear();
	player.m_tradeUpCurrentCraftable = AlchemyCraftables::None;
}

TradeUp::State TradeUp::state() const {
	// brewed() comes before the comparison below because it may move finishTime through
	// followClock().
	if (brewed()) {
		if (group().hasBeenCrafted) return State::Earned;
		return ZevrinTimeWrapper::Now() < group().finishTime ? State::Brewing : State::Ready;
	}
	return hasAllOf(formula()) ? State::Earned : State::Offered;
}

const ChallengeFormula& TradeUp::formula() const {
	return brewed() ? *brewed() : ChallengeSettings::instance().GetCurrentChallenge(m_type);
}

bool TradeUp::start(const ChallengeFormula& formula, const std::vector<int>& heroIds) {
	// Compares addresses, not contents: pass the reference that formula() returned, since a copy
	// is refused. A formula from an earlier turn fails here too.
	if (state() != State::Offered || &formula != &this->formula() || !ZevUtil::CanCraftAlchemyFormula(formula.m_mats))
		return false;
	record(formula.m_challengeId, ZevrinTimeWrapper::Now().addMinutes(formula.m_createDuration));
	formula.pay(heroIds);
	AnalyticsManager::LogFirebaseEvent("challenge", {{"type", m_type}, {"formula", formula.m_challengeId}});
	Player::Save(false);
	return true;
}

void TradeUp::finishNow() {
	// endOfTurn() is worked out from the old finishTime before setTimes() replaces it, so the turn
	// still ends on the same day. With a finish on the 10th and 2 days stored it ends on the 12th;
	// finishing on the 8th stores 4 days.
	setTimes(ZevrinTimeWrapper::Now(), endOfTurn());
	Player::Save(false);
}

bool TradeUp::claim() {
	if (state() != State::Ready) return false;
	// Must be fetched before hasBeenCrafted is set. For a brew that outlasted its turn, brewed()
	// gives null from then on, and formula() would name the current challenge, whose reward would
	// be paid instead.
	const ChallengeFormula& made = formula();
	Player& player = Player::instance();
	group().hasBeenCrafted = true;
	if (made.m_challengeRewardType == ChallengeRewardType::Permanent)
		player.garrison.addCraftedFormula(made.m_challengeId);

	if (made.m_reward.Type == RewardEnum::SpecialCat) {
		HeroGift::give(made.m_reward.extra, "CatBoxElite");
	} else if (made.m_reward.Type == RewardEnum::CatOutfit) {
		player.notifManager.AddNewOutfit(made.m_reward.extra); // the crafted formula is what unlocks it
	} else {
		RewardManager::givePaid(made.m_reward);
	}
	Player::Save(false);
	return true;
}

ChallengeGroup& TradeUp::group() const {
	ChallengeManager& groups = Player::instance().challengeManager;
	return m_type == Type::Daily    ? groups.dailyChallengeGroup
	       : m_type == Type::Weekly ? groups.weeklyChallengeGroup
	                                : groups.monthlyChallengeGroup;
}

// Null once the brew is claimed and its turn is over, and for a formula that the game no longer has.
const ChallengeFormula* TradeUp::brewed() const {
	// claim() leaves this flag set, so a claimed brew is told apart by hasBeenCrafted.
	if (!group().isCurrentlyCrafting) return nullptr;
	const ChallengeFormula* made = ChallengeSettings::instance().GetChallengeWithID(m_type, group().currentId);
	if (made) followClock(*made);
	// An unclaimed brew is not past, however long ago its turn ended, so its reward can still be
	// fetched.
	const bool isPast = group().hasBeenCrafted && endOfTurn() <= ZevrinTimeWrapper::Today();
	return isPast ? nullptr : made;
}

// No turn outlasts the present one.
void TradeUp::followClock(const ChallengeFormula& made) const {
	// Read before finishTime is cut back, because it is derived from it. The brew itself may last
	// no longer than its full duration from now.
	DateTime turn = endOfTurn();
	ZevrinTimeWrapper::CutBack(turn, ChallengeSettings::NextChallengeTime(m_type));
	setTimes(ZevrinTimeWrapper::CutBack(group().finishTime, ZevrinTimeWrapper::Now().addMinutes(made.m_createDuration)),
	         turn);
}

DateTime TradeUp::endOfTurn() const {
	return group().finishTime.date().addDays(group().daysToNextChallengeAfterFinishTime);
}

void TradeUp::record(const std::string& challengeId, DateTime finishTime) {
	group().isCurrentlyCrafting = true;
	group().hasBeenCrafted = false;
	group().currentId = challengeId;
	setTimes(finishTime, ChallengeSettings::NextChallengeTime(m_type));
}

void TradeUp::setTimes(DateTime finishTime, DateTime endOfTurn) const {
	group().finishTime = finishTime;
	// Negative when the brew outlasts its turn: a turn ending on the 10th and a finish on the 12th
	// store -2, from which endOfTurn() gets the 10th again.
	group().daysToNextChallengeAfterFinishTime = (endOfTurn - finishTime.date()).days();
}
