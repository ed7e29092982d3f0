/*
 * Finds authored quests by id or place in the story, and draws new ones for the board. A draw
 * picks a level, rolls for a boss and for a guild, and turns to the standard quests when neither
 * brings one. Excluded ids and the level narrow each folder before chance picks from the rest. The
 * guild's roll uses a multiplier kept in the player, which the quest board raises and a guild's
 * draw sets back.
 */
#include "quests/QuestTypeDatabase.h"

#include "core/Player.h"
#include "engine/assets/Rules.h"
#include "engine/base/Random.h"
#include "quests/QuestSettings.h"
#include "quests/StoryQuestType.h"
#include "quests/reputation/ReputationSettings.h"
#include "services/GameAnalyticsManager.h"

#include <algorithm>

namespace {
using Ids = std::vector<std::string>;

// Standard quests are what a draw falls back on, so their folder can't be empty.
const Rule<QuestSettings> s_boardRule([](const QuestSettings&) {
	Rules::demand(!Assets::all<QuestType>("quests/QuestTypes").empty(), "The board needs data/quests/QuestTypes.yaml");
});

// Any quest of the folder that isn't excluded, of the level or as far from it as the leeway allows.
Ref<QuestType> drawFrom(std::string_view folder, const Ids& excluded, int level, int leeway = 0) {
	std::vector<Ref<QuestType>> quests = Assets::all<QuestType>(folder);
	std::erase_if(quests, [&](const Ref<QuestType>& quest) {
		// With level 5 and a leeway of 2, levels 3 to 7 stay.
		return std::abs(quest->level - level) > leeway || std::ranges::count(excluded, quest->getID()) > 0;
	});
	return quests.empty() ? Ref<QuestType>() : Random::shared().pick(quests);
}

Ref<QuestType> drawStandardQuest(const Ids& excluded, int level) {
	// There is no leeway here: if each standard quest of this level is excluded, the draw is
	// reported and comes back empty.
	if (const Ref<QuestType> quest = drawFrom("quests/QuestTypes", excluded, level)) return quest;
	GameAnalyticsManager::NewErrorEvent(
	    GameAnalyticsManager::Severity::Critical,
	    joined("QuestTypeDatabase getNewQuestTypeFromStandardQuests(List<string>, int) | newLevel:", level,
	           "  Count: ", excluded.size()));
	Log::debug("QuestTypeDatabase getRandomQuestWithRank : Something went wrong");
	return {};
}

Ref<QuestType> drawReputationQuest(const Ids& excluded, int level) {
	constexpr std::string_view folder = "quests/ReputationQuests";
	// This is set back before the draw, so the waiting starts over even if no guild's quest fits.
	Player::instance().m_repQuestMultiChance = 1;
	const Ref<QuestType> exact = drawFrom(folder, excluded, level);
	return exact ? exact : drawFrom(folder, excluded, level, 2);
}

bool bossTurnsUp(int maxLevel) {
	const QuestSettings& settings = QuestSettings::instance();
	// The lower of the two levels counts: with 6 required, a garrison of level 5 meets no boss
	// even if the player prefers quests up to 8.
	return std::min(maxLevel, Player::instance().garrison.Level()) >= settings.bossBattleRequiredLevel &&
	       Random::shared().value() <= settings.bossBattleChance;
}

// The longer no guild has asked, the likelier it is that one does.
bool guildAsks(int maxLevel) {
	// The board adds 0.5 to the multiplier after each change. If a guild's draw sets it to 1, the
	// next change rolls with 1.5 times the chance, and the one after with 2 if none asks in
	// between.
	const ReputationSettings& settings = ReputationSettings::instance();
	Player& player = Player::instance();
	return maxLevel >= settings.m_minQuestLevel && player.garrison.Level() >= settings.m_minGuildLevel &&
	       Random::shared().value() <= settings.m_questChance * player.m_repQuestMultiChance;
}
} // namespace

Ref<QuestType> QuestTypeDatabase::getQuestWithID(const std::string& id) {
	if (Assets::has<QuestType>(id)) return Assets::find<QuestType>(id);
	Log::debug("QuestTypeDatabase : getQuestWithID(string) : This is ok but checking. can be removed later");
	return {};
}

Ref<QuestType> QuestTypeDatabase::getNewQuestType(const Ids& excluded, int min, int max) {
	// The upper bound itself isn't drawn, hence the 1: from 3 to 5 gives 3, 4 or 5.
	const int level = Random::shared().range(min, max + 1);
	const bool hasBoss = bossTurnsUp(max);
	const bool isForGuild = guildAsks(max);

	Ref<QuestType> special;
	// A boss goes before a guild. The guild's multiplier then stays as it is, since only
	// drawReputationQuest sets it back.
	if (hasBoss) {
		special = drawFrom("quests/BossBattleQuests", excluded, level);
	} else if (isForGuild) {
		special = drawReputationQuest(excluded, level);
	}
	return special ? special : drawStandardQuest(excluded, level);
}

Ref<QuestType> QuestTypeDatabase::getNewStoryQuest(int index) {
	for (const Ref<StoryQuestType>& chapter : Assets::all<StoryQuestType>()) {
		// The chapter's own number decides, not its position among the assets.
		if (chapter->orderId == index) return chapter;
	}
	Log::debug("QuestTypeDatabase StoryQuest index was too big, check: QuestTypeDatabase.getNewStoryQuest()");
	return {};
}

int QuestTypeDatabase::getStoryQuestCount() { return static_cast<int>(Assets::all<StoryQuestType>().size()); }
