#pragma once

#include "heroes/CatTypeDatabase.h"
#include "quests/QuestType.h"
#include "quests/party/QuestPlan.h"
#include "quests/tasks/Quest.h"
#include "tests/GameTest.h"

// A player whose lessons are over, without heroes, before a board that hasn't been filled yet.
class QuestTest : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		player().tutManager.m_isTutorial = false;
	}

	static Player& player() { return Player::instance(); }
	static QuestManager& quests() { return player().QuestM; }
	static QuestBoardInfo& board() { return *quests().getQuestBoardInfo(); }

	// As in "knight_rare 5", with its level.
	static Ref<CatData> hire(const std::string& hero) { return player().cats.GenerateNewCat(hero); }
	static void switchOn(const std::string& buff) {
		BuffManager& buffs = player().m_buffManager;
		buffs.createBuff(*buffs.getBuff(buff));
		buffs.getAvailableBuff(buff)->activated = true;
	}

	static QuestSlot& offer(const std::string& id) {
		quests().createQuestWithID(id);
		return *board().getQuestSlotWithTypeID(id);
	}
	static void fillSeats(QuestPlan& plan) {
		for (int seat = 0; seat < plan.type().slots; ++seat) plan.place(seat, hire("knight_common"));
	}
	// Starts the quest with new heroes.
	static Ref<Quest> send(const std::string& id) {
		QuestPlan plan(offer(id));
		fillSeats(plan);
		return plan.start();
	}

	static void tickAfter(double minutes) {
		Clock::advance(TimeSpan::fromMinutes(minutes));
		quests().updateQuestTime();
	}
	static void reload() {
		Player::Load(player().getSave());
		quests().prepareBoard();
	}
};
