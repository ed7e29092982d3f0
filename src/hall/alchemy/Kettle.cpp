/*
 * Runs the single craft from payment to reward, using three fields of the player's record: the
 * kind of output, a type string and the finish time. formula() turns the first two back into a
 * formula, and the other methods take its null to mean an empty kettle. start() fills the fields,
 * finishNow() and followClock() only move the finish time, and claim() empties the kettle and
 * hands out the output.
 */
#include "hall/alchemy/Kettle.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/markers/LocalPushManager.h"
#include "core/rewards/TheRedeemer.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "hall/alchemy/AlchemySettings.h"
#include "hall/alchemy/AlchemyStation.h"
#include "services/AnalyticsManager.h"
#include "shop/ShopDatabase.h"

namespace {
// Heroes and pets share their kind of output, and are told apart by this.
std::string savedTypeOf(const AlchemyFormula& formula) {
	// start() saves this value and formula() compares against it, so both must keep using the same
	// function.
	return formula.makesHero() || formula.makesPet() ? formula.m_catType : "";
}

// Whether the player has enough of what it makes.
bool isStockFull(const AlchemyFormula& formula) {
	if (formula.makesHero() || formula.makesPet()) return false;
	const AlchemyCraftables output = formula.m_newCraftableType;
	// Only stock already at capacity refuses. With 4 of 5 in stock, a formula that yields 3 may
	// still start.
	return ZevUtil::getCraftable(output) >= ZevUtil::getCraftableCapacity(output);
}

void reportStart(const AlchemyFormula& formula) {
	std::vector<AnalyticsParameter> about{{"formula", formula.m_newCraftableType}};
	if (formula.makesHero()) about.emplace_back("cat_type", formula.m_catType);
	if (formula.makesPet()) about.emplace_back("cat_type", "Pet_" + formula.m_catType);
	AnalyticsManager::LogFirebaseEvent("alchemy_collect", about);
}

void givePet(const AlchemyFormula& formula) {
	Player& player = Player::instance();
	player.garrison.addUnlockedAlchemyOutfit(formula.petId());
	player.notifManager.setPartUnlockedBy(formula.petId(), CustomizePart::Item);
	if (!formula.m_eventName.empty()) player.stats().events.CraftedEventPlushie();
}

void giveOutput(const AlchemyFormula& formula) {
	if (formula.makesHero()) {
		TheRedeemer::RedeemContractWithID(formula.m_catType, ShopDatabase::GetItemByID("CatBoxElite"),
		                                  ShopDatabase::getContract("elite"));
	} else if (formula.makesPet()) {
		givePet(formula);
	} else {
		ZevUtil::setCraftable(formula.m_newCraftableType, formula.m_rewardAmount);
	}
}
} // namespace

const AlchemyFormula* Kettle::formula() {
	const Player& player = Player::instance();
	if (player.m_NewAlchemyCurrentCraftable == AlchemyCraftables::None) return nullptr;
	for (const AlchemyFormula& formula : AlchemySettings::instance().m_formulas) {
		if (formula.m_newCraftableType == player.m_NewAlchemyCurrentCraftable &&
		    savedTypeOf(formula) == player.m_AlchemyCurrentCraftableString)
			return &formula;
	}
	return nullptr;
}

// Turns negative once the finish time has passed, which isReady() counts as ready.
TimeSpan Kettle::timeLeft() { return Player::instance().m_AlchemyFinishTime - ZevrinTimeWrapper::Now(); }

// The first reason that applies wins: a locked formula for which materials are also lacking is
// reported as locked.
std::string Kettle::refusal(const AlchemyFormula& formula) {
	if (formula.m_legendary && formula.isCollected()) return "tooltip_error_catLegendLimit";
	if (formula.makesPet() && formula.isCollected()) return "tooltip_error_petLimit";
	if (formula.isTimeGated() || formula.isLevelLocked()) return "tooltip_error_formulaLocked";
	if (!ZevUtil::CanCraftAlchemyFormula(formula.m_mats)) return "tooltip_errorresources";
	return isStockFull(formula) ? "tooltip_errorinventory" : "";
}

// The craft is recorded first, since paying may save.
bool Kettle::start(const AlchemyFormula& formula, const std::vector<int>& heroIds) {
	// Comes before any change, so a refused start costs nothing and leaves a running craft alone.
	if (Kettle::formula() || !refusal(formula).empty()) return false;
	Player& player = Player::instance();
	player.m_NewAlchemyCurrentCraftable = formula.m_newCraftableType;
	player.m_AlchemyCurrentCraftableString = savedTypeOf(formula);
	player.m_AlchemyFinishTime = ZevrinTimeWrapper::Now().addMinutes(formula.m_createDuration);
	formula.pay(heroIds);
	reportStart(formula);
	// Reads the craft and its finish time back from the record, so it must follow the lines that
	// set them.
	scheduleNotification();
	Player::Save(false);
	if (heroIds.empty()) AlchemyStation::OnStartedCrafting(formula.m_name);
	return true;
}

void Kettle::finishNow() {
	// Gives nothing out. It only makes the craft ready, and claim() has to follow.
	if (!formula() || timeLeft() <= TimeSpan()) return;
	Player::instance().m_AlchemyFinishTime = ZevrinTimeWrapper::Now();
	LocalPushManager::Cancel(PushNotifEnum::Alchemy);
	Player::Save(false);
}

void Kettle::followClock() {
	// The limit is now plus the full duration. If the clock goes back two hours at the start of a
	// 30-minute craft, 150 minutes would remain without it.
	if (const AlchemyFormula* running = formula())
		ZevrinTimeWrapper::CutBack(Player::instance().m_AlchemyFinishTime,
		                           ZevrinTimeWrapper::Now().addMinutes(running->m_createDuration));
}

void Kettle::scheduleNotification() {
	const AlchemyFormula* running = formula();
	if (!running || isReady()) return;
	LocalPushManager::Notification(PushNotifEnum::Alchemy, timeLeft().totalMinutes(),
	                               filled(ReadXML::getString(ReadXML::Game, "notif_alchemy"),
	                                      ReadXML::getString(ReadXML::Alchemy, running->m_name)));
}

// The kettle is emptied first, since granting may save.
void Kettle::claim() {
	// Points into the settings and not into the record, so it stays usable after the fields are
	// cleared below.
	const AlchemyFormula* made = formula();
	if (!made) return;
	Player::instance().m_NewAlchemyCurrentCraftable = AlchemyCraftables::None;
	Player::instance().m_AlchemyCurrentCraftableString.clear();
	giveOutput(*made);
	LocalPushManager::Cancel(PushNotifEnum::Alchemy);
	AlchemyStation::OnPotionClaimed(*made);
	Player::Save(false);
}
