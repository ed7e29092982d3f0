/*
 * Turns what the player typed into a repair of the game: the text is stripped to a code, a mark in
 * the code picks the kind, and the kind decides how the fetched text is read. Three kinds change
 * the loaded Player, which is then counted as repaired and saved. A whole save goes to installGame
 * as a document instead, and the loaded Player isn't touched here.
 */
#include "online/support/SupportCase.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/save/SaveDocument.h"
#include "engine/scene/Scenes.h"
#include "online/saves/InstallGame.h"
#include "online/support/GrantList.h"
#include "quests/tasks/Quest.h"

namespace {
// So that each repair counts, even where it changes what else changes by itself. Another computer's game would take the
// place of what looks like an earlier state of it.
void countRepair(Player& player) { player.m_history.open(""); }

bool replaceGame(const std::string& document) {
	const auto game = SaveDocument::readWhole(document);
	if (!game) return installGame(document); // which says so
	// The history changes before the game is written out, so that the installed document carries
	// the repair.
	countRepair(*game);
	game->m_history.count(document);
	return installGame(SaveDocument::write(*game));
}
} // namespace

std::string SupportCase::codeIn(std::string typed) {
	// Bytes from 128 on go before isalnum sees them, so only ASCII is left: "ab-1_time " becomes
	// "ab1_time".
	std::erase_if(typed, [](unsigned char sign) { return sign >= 128 || (!std::isalnum(sign) && sign != '_'); });
	return typed;
}

std::optional<SupportCase::Kind> SupportCase::kindOf(const std::string& code) {
	constexpr std::pair<const char*, Kind> marks[] = {
	    {"_time", Kind::Time}, {"_redeem", Kind::Redeem}, {"_save", Kind::Save}, {"_passReset", Kind::PassReset}};
	// The mark may stand anywhere, and the first in the table wins: "a_save_time" is Time.
	for (const auto& [mark, kind] : marks) {
		if (code.find(mark) != code.npos) return kind;
	}
	return std::nullopt;
}

bool SupportCase::apply(Kind kind, const std::string& text) {
	if (kind == Kind::Save) return replaceGame(text);
	if (kind == Kind::Redeem && !redeemFromTextFile(text)) return false;
	if (kind == Kind::PassReset && !resetEventPass(text)) return false;
	if (kind == Kind::Time) {
		if (text != "time") return false;
		resetTime();
	}
	// Each refusal has returned by now, so a text that doesn't fit is neither counted nor saved.
	countRepair(Player::instance());
	Player::SaveNow();
	if (kind == Kind::Redeem && Scenes::activeName() == "Game") ZevUtil::LoadScene("Game"); // every screen shows it
	return true;
}

void SupportCase::resetTime() {
	Player& player = Player::instance();
	ChallengeManager& challenges = player.challengeManager;
	// lastQuestRefresh is a beginning, not an end: set to now, it puts the board's next change one
	// whole period away.
	for (DateTime* time : {&player.exchangeEndTime, &player.exchangeAdReadyTime, &player.lastBattleEnergyCheck,
	                       &player.nextBattleEnergyRefill, &player.minigameManager.nextRefill, &player.lastQuestRefresh,
	                       &player.m_boughtTime, &player.m_calendarStartTime, &player.m_AlchemyFinishTime,
	                       &challenges.dailyChallengeGroup.finishTime, &challenges.weeklyChallengeGroup.finishTime,
	                       &challenges.monthlyChallengeGroup.finishTime}) {
		*time = ZevrinTimeWrapper::Now();
	}
	player.dailyqManager.resetDailyQuests();
	player.m_freeGemReadyTime = DateTime::min();
	player.matManager.m_MaterialManagerSave.resetTime();
	player.garrison.restartGoldOutfitBox();
	for (const Ref<Q_Task>& task : player.tasks.getTasks()) {
		const Ref<Quest> quest = task.as<Quest>();
		if (!quest || quest->battleType == BattleType::Boss) continue; // only battles end that
		quest->timeLeft = 0;
		quest->startTime = DateTime::min();
	}
}

bool SupportCase::redeemFromTextFile(const std::string& text) {
	// The whole text is read before anything is granted, so a wrong entry can't leave half of it
	// given.
	const auto grants = GrantList::parse(text);
	if (grants) grants->apply();
	return grants.has_value();
}

bool SupportCase::resetEventPass(const std::string& text) {
	constexpr std::string_view beforeTheName = "passReset:";
	// The name must follow: "passReset:" alone is refused, "passReset:spring" resets "spring".
	if (!text.starts_with(beforeTheName) || text == beforeTheName) return false;
	Player& player = Player::instance();
	const std::string season = text.substr(beforeTheName.size());
	// The pass of another season that runs goes on.
	if (player.specialMissionManager.currentMissionGroup == season)
		player.specialMissionManager.ResetCurrentMissionGroup();
	player.specialMissionManager.ResetCompletedMissionGroup(season);
	player.m_seasons[season].m_pass = {};
	return true;
}
