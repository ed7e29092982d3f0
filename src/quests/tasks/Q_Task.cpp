/*
 * Ties heroes to a task and releases them. Begin writes the task's id into its heroes and marks
 * them unavailable, so the id must be set before; Finish undoes both.
 */
#include "quests/tasks/Q_Task.h"

#include "core/Player.h"
#include "services/GameAnalyticsManager.h"

void Q_Task::Begin() {
	startTime = ZevrinTimeWrapper::Now();
	CatCollection& roster = Player::instance().cats;
	for (const Ref<CatData>& hero : roster.getCats(catIds)) {
		hero->taskId = id;
		roster.setToUnavilable(hero->id);
	}
}

void Q_Task::Finish() {
	Player& player = Player::instance();
	for (const int heroId : catIds) {
		if (const Ref<CatData> hero = player.cats.getCat(heroId)) {
			if (player.tasks.getTask(hero->taskId)) continue; // a damaged save gave the hero to two tasks
			hero->taskId = 0;
		} else {
			GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Error,
			                                    "Q_Task Finish() CatData is null.");
		}
		// Done by id, so that the entry goes even when the hero no longer exists.
		player.cats.removeFromUnavailable(heroId);
	}
}
