#include "goals/missions/MissionBase.h"

#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"

std::string MissionBase::headline() const {
	constexpr std::string_view mark = "[VAL]";
	std::string text = ReadXML::getString(ReadXML::Game, m_description);
	if (const std::size_t place = text.find(mark); place != text.npos)
		text.replace(place, mark.size(), ZevUtil::displayNumber(m_amount));
	return text;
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
