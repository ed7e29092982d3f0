// What the busiest moment of a battle costs, against a frame of the hall.

#include "battle/BattleEnemy.h"
#include "battle/BattleItemsManager.h"
#include "battle/BattleSceneController.h"
#include "battle/heroes/BattleCat.h"
#include "bench/Comparison.h"
#include "bench/Frames.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/scenes/SceneMessenger.h"
#include "engine/scene/World.h"
#include "quests/QuestType.h"
#include "quests/tasks/Quest.h"

#include <algorithm>
#include <cstdio>

namespace {
// The longest quest in the snow, for three heroes whose ultimates fill the screen.
Quest snowyQuest() {
	Ref<QuestType> longest;
	for (const Ref<QuestType>& type : Assets::all<QuestType>()) {
		if (type->isBoss() || type->battleBackground != QuestType::BattleBackground::Snow) continue;
		if (!longest || type->duration > longest->duration) longest = type;
	}
	Quest quest;
	quest.questTypeID = longest->getID();
	quest.timeLeft = quest.m_duration = longest->duration;
	for (const char* hero : {"tiffany_rare", "ember_rare", "linden_rare"})
		quest.catIds.push_back(Player::instance().cats.GenerateNewCat(hero)->id);
	return quest;
}

void playFrames(Application& game, int frames) {
	for (; frames > 0; --frames) game.frame();
}

// All three items act, all heroes fire their ultimates, loot flies, and the player taps ten times a second.
double busiestFrame(Application& game) {
	BattleSceneController& battle = *World::findAll<BattleSceneController>().front();
	using enum AlchemyCraftables;
	for (const AlchemyCraftables item : {CatSpeed_Battle_Potion, AutoTap_Battle, InstantDamage_Battle}) {
		ZevUtil::setCraftable(item, 1);
		battle.find<BattleItemsManager>()->use(item);
	}
	for (const Ref<BattleCat>& hero : battle.party()) hero->useUlt(true);
	battle.enemy()->takeDamage(battle.enemy()->currentHP(), BattleEnemy::Blow::Heavy);

	const auto frame = [&] {
		if (Time::frameCount() % 6 == 0) battle.playerTap(false);
		wholeFrame(game);
	};
	std::vector<double> frames(120); // until the last ultimate has faded
	for (double& time : frames) time = usualTime(frame, 1);
	std::ranges::sort(frames);
	return frames[frames.size() * 9 / 10]; // the slowest of all is the machine's noise
}
} // namespace

// Turn by turn, so that a busy machine slows both alike.
void benchBattle(Application& game) {
	constexpr int rounds = 3;
	const bool hadWeather = Player::instance().m_showBackgroundVFX;
	Quest quest = snowyQuest();
	std::vector<std::pair<double, double>> results; // the ratio, and the battle's time
	for (int round = 0; round < rounds; ++round) {
		Player::instance().m_showBackgroundVFX = hadWeather;
		settleIn(game, "Game");
		const double hall = usualTime([&] { wholeFrame(game); }, 45);

		Player::instance().m_showBackgroundVFX = true;
		SceneMessenger::instance().m_quest = quest;
		settleIn(game, "BattleScene");
		playFrames(game, 120); // until the snow falls thickly
		const double battle = busiestFrame(game);
		results.emplace_back(battle / hall, battle);
	}
	Player::instance().m_showBackgroundVFX = hadWeather;
	std::ranges::sort(results);
	const auto [ratio, time] = results[rounds / 2];
	std::printf("%-58s %5.2f times a frame of the hall (%.2f ms)\n", "the busiest moment of a battle", ratio, time);
}
