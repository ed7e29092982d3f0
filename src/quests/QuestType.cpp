#include "quests/QuestType.h"

#include "core/texts/ReadXML.h"

LISTED(QuestType)

const std::string& QuestType::title() const { return ReadXML::getString(ReadXML::Quests, typeName); }

void QuestType::read(std::string_view content) {
	Asset::read(content);
	if (level < 1 || level > highestLevel) throw std::runtime_error(joined("No board offers a quest of level ", level));
	if (slots < 1 || slots > largestParty)
		throw std::runtime_error(joined("A party has 1 to ", largestParty, " heroes, not ", slots));
	if (typeName.empty()) typeName = getID();
	if (TextId::exists && !TextId::exists({"Quests", typeName}))
		throw std::runtime_error(joined("There is no text \"Quests/", typeName, "\""));
}
