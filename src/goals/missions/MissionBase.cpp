#include "goals/missions/MissionBase.h"

#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"

std::string MissionBase::headline() const {
	return filledOnce(ReadXML::getString(ReadXML::Game, m_description), ZevUtil::displayNumber(m_amount));
}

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
