/*
 * Checks missions as they are authored and derives their headline and bare goal. The rule demands
 * a known action, an existing text and a prize that fits the kind of reward.
 */
#include "goals/missions/MissionBase.h"

#include "avatar/PartRule.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "heroes/definitions/CatType.h"

namespace {
const Rule<MissionBase> s_missionRule([](const MissionBase& mission) {
	using Actions = MissionBase::ActionStrings;
	static const std::set<std::string> actions{Actions::Minigame, Actions::DailyQuest, Actions::CustomizeCat,
	                                           Actions::CollectCalendar, Actions::MarketExchange};
	// The words are checked for Action missions alone, because other types use m_ExtraStr for
	// texts of their own, such as "currency_spend".
	const bool canBeDone = mission.m_type != MissionType::Action || actions.contains(mission.m_ExtraStr);
	Rules::demand(canBeDone, joined("No action is called \"", mission.m_ExtraStr, "\""));
	Rules::demandText({"Game", mission.m_description});
	const std::string& prize = mission.m_rewardString;
	if (mission.rewardsHero()) Rules::demandAsset<CatType>(prize);
	if (mission.m_RewardType == RewardEnum::CatOutfit)
		demandPart(prize, PlayerCatSpriteDatabase::GetPartTypeFromId(prize));
});
} // namespace

std::string MissionBase::headline() const {
	return filledOnce(ReadXML::getString(ReadXML::Game, m_description), ZevUtil::displayNumber(m_amount));
}

// Copies the whole definition and then clears text and reward, so a field added later is carried
// along unless it is cleared here too.
MissionBase MissionBase::goalAs(int id) const {
	MissionBase goal = *this;
	goal.m_id = id;
	goal.m_description.clear();
	goal.m_RewardType = RewardEnum{};
	goal.m_RewardAmount = 0;
	goal.m_rewardString.clear();
	return goal;
}

bool MissionBase::rewardsHero() const {
	return m_RewardType == RewardEnum::CatContract || m_RewardType == RewardEnum::SpecialCat;
}
