/*
 * Checks quests while they are read and finds their titles. A level, party size or text id that
 * can't be used ends the reading with an exception; promised heroes have a rule of their own.
 */
#include "quests/QuestType.h"

#include "core/texts/ReadXML.h"
#include "engine/assets/Rules.h"

LISTED(QuestType)

namespace {
const Rule<QuestType> s_questRule([](const QuestType& quest) {
	for (const Reward& reward : quest.Rewards) {
		// Two colons make the three parts of a promised hero, so "pim_common" alone fails.
		const bool isPromised = reward.Type != RewardEnum::SpecialCat || std::ranges::count(reward.extra, ':') == 2;
		Rules::demand(isPromised,
		              joined("A hero comes as \"CatBoxNovice:specific:pim_common\", not \"", reward.extra, "\""));
	}
});
} // namespace

const std::string& QuestType::title() const { return ReadXML::getString(ReadXML::Quests, typeName); }

void QuestType::read(std::string_view content) {
	Asset::read(content);
	if (level < 1 || level > highestLevel) throw std::runtime_error(joined("No board offers a quest of level ", level));
	if (slots < 1 || slots > largestParty)
		throw std::runtime_error(joined("A party has 1 to ", largestParty, " heroes, not ", slots));
	// This comes before the check of the text, so a quest without a typeName needs a text under
	// its own id.
	if (typeName.empty()) typeName = getID();
	if (TextId::exists && !TextId::exists({"Quests", typeName}))
		throw std::runtime_error(joined("There is no text \"Quests/", typeName, "\""));
}
