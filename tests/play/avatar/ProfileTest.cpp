/*
 * Completes quests straight through the player's data and reads the chart of quests by level from
 * the profile. The counts grow within one play, so each opening of the chart builds on what was
 * done before it. The last part replaces the counts, to see what the chart says when they don't
 * cover every finished quest.
 */
#include "engine/interface/Button.h"
#include "quests/QuestTypeDatabase.h"
#include "quests/tasks/Quest.h"
#include "tests/play/EnterHall.h"

#include <gtest/gtest.h>

PLAY(TheProfileShowsHowManyQuestsOfEachLevelWereDone) {
	const auto finish = [](const char* id, int times) {
		while (times-- > 0) Player::instance().QuestM.questComplete(QuestTypeDatabase::getQuestWithID(id));
	};
	enterHallAfterLessons(play);
	finish("sunbeam", 1200);
	play.tap("Player/Profile");
	play.wait(0.5);
	EXPECT_FALSE(play.find("Medals/Quests")->find<Button>()->isInteractable()) << "one bar would tell nothing";
	play.press(Key::Escape);
	play.wait(0.5);

	finish("salt_road", 600);
	finish("snowed_in", 1);
	play.tap("Player/Profile");
	play.wait(0.5);
	play.picture("profile-quests");
	play.tap("Medals/Quests");
	play.wait(0.8);
	play.picture("profile-levels");
	// The bar is looked up at each call, because the chart is closed and opened again between the
	// uses.
	const auto barOf = [&](int level) { return play.find(joined("Chart/", level, "/Bar"))->size().y; };
	const int level = QuestTypeDatabase::getQuestWithID("salt_road")->level;
	EXPECT_EQ(play.label("Chart/1/Bar"), "1 200");
	EXPECT_EQ(play.label(joined("Chart/", level, "/Bar")), "600");
	// Heights go by count: 600 quests stand half as high as 1,200.
	EXPECT_FLOAT_EQ(barOf(level), barOf(1) / 2);
	EXPECT_FALSE(play.sees("Chart/10/Bar"));
	EXPECT_FALSE(play.sees("Panel/Latest")) << "these are all";

	play.press(Key::Escape);
	play.wait(0.3);
	play.tap("Medals/Quests");
	play.wait(0.8);
	EXPECT_FLOAT_EQ(barOf(level), barOf(1) / 2) << "it is drawn anew each time";

	// An older garrison's first quests are in no bar.
	Player& player = Player::instance();
	// These bars hold 1 + 3 = 4 quests, fewer than the five finished below, so the label has to
	// name the 4 that were counted.
	player.stats().misc.questsByLevel = {1, 3};
	for (int quests = 0; quests < 5; ++quests) {
		player.tasks.AddTask(std::make_unique<Quest>());
		player.tasks.FinishTask(*player.tasks.getTasks().front());
	}
	play.press(Key::Escape);
	play.wait(0.3);
	play.tap("Medals/Quests");
	play.wait(0.8);
	EXPECT_EQ(play.label("Panel/Latest"), "Latest quests: 4");
	play.picture("profile-levels-latest");
}
