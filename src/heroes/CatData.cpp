/*
 * Holds what is a hero's own and asks the type database for the rest by catTypeID, so that
 * changing this id is enough to change its rank. Experience is kept as what is left over beyond
 * the present level; setExp turns it into levels and then reports each. Name and look are settled
 * when they are asked for, so these two getters may change the hero.
 */
#include "heroes/CatData.h"

#include "core/Player.h"
#include "engine/base/Unicode.h"
#include "heroes/CatTypeDatabase.h"

namespace {
std::string shortName(const std::string& name) {
	constexpr std::size_t mostLetters = 20;
	return Unicode::firstLetters(name, mostLetters);
}
} // namespace

CatData::CatData(const CatType& type, int catId) : id(catId), catTypeID(type.typeId) {}

CatData::CatData(const CatType& type, const std::string& displayName, std::string outfitId)
    : catTypeID(type.typeId), outfit(std::move(outfitId)) {
	setName(displayName);
}

// The settings say how far heroes climb, and a later version of the game may let them climb further.
void CatData::mend() {
	constexpr int highestThinkableLevel = 999;
	Mend::within(_level, 1, highestThinkableLevel);
	Mend::counts(_exp);
	name = shortName(name);
}

std::string CatData::Name() {
	const std::string& usual = CatType::titleOf(catTypeID);
	const bool isBlank = name.find_first_not_of(" \t\n") == std::string::npos;
	if (isBlank || name == usual) name.clear();
	return name.empty() ? usual : name;
}

void CatData::setName(const std::string& newName) {
	// Compared before shortening, since a default title of more than 20 letters would no longer
	// match once cut.
	name = newName == CatType::titleOf(catTypeID) ? "" : shortName(newName);
}

Ref<CatType> CatData::type() const { return CatTypeDatabase::instance().getCatType(catTypeID); }

std::vector<Ref<Skill>> CatData::learnedSkills() const { return type()->learnedSkills(); }

std::vector<Ref<Trait>> CatData::activeTraits() const { return type()->activeTraits(); }

void CatData::setExp(int experience) {
	const CatSettings& settings = CatSettings::instance();
	_exp = experience;
	int climbed = 0;
	// With the default list, 200 points at level 1 pay 60 and then 90, which leaves 50 at level 3,
	// where 120 are needed. At the highest level the remainder is simply kept.
	for (; _level < settings.maxLevel && _exp >= settings.expForNextLevel(_level); ++climbed) {
		_exp -= settings.expForNextLevel(_level);
		++_level;
	}
	// Told only now, so that whoever hears of it sees the level that the hero ends at.
	for (; climbed > 0; --climbed) tellOfLevel();
}

void CatData::tellOfLevel() const {
	QuestManager& quests = Player::instance().QuestM;
	// Until the flag is set, the preferred level follows the highest level that a hero reaches,
	// and never sinks here.
	if (!quests.m_hasManuallyChangedQuestLevel)
		quests.m_maxPreferredQuestLevel = std::max(quests.m_maxPreferredQuestLevel, _level);
	Player::instance().garrison.OnUpgraded(MissionBase::UpgradeType::CatLevelUp);
}

float CatData::ExpProgression() const {
	const CatSettings& settings = CatSettings::instance();
	if (_level >= settings.maxLevel) return 1;
	return static_cast<float>(_exp) / static_cast<float>(settings.expForNextLevel(_level));
}

CatSettings::Rank CatData::Evolution() const { return type()->rank; }

void CatData::Evolve() {
	const Ref<CatType> next = type()->next();
	// A type without a successor leaves the hero as it is, and nothing is counted.
	if (!next) return;
	catTypeID = next->typeId;
	Player::instance().cats.updateCollectedCats(next);
}

const std::string& CatData::getOutfit() {
	static constexpr std::string_view assetPrefix = "CatSpritePack";
	// An outfit already set wins, then the one in m_outfit, then the type's own. The cuts below
	// turn "CatSpritePack_knight" into "_knight" and then "knight".
	if (outfit.empty()) outfit = m_outfit.empty() ? type()->GetCurrentEvolutionOutfit()->spritePackID : m_outfit;
	if (outfit.starts_with(assetPrefix)) outfit.erase(0, assetPrefix.size());
	if (outfit.starts_with('_')) outfit.erase(0, 1);
	m_outfit.clear();
	return outfit;
}
