/*
 * Owns the running tasks and takes them from start to end, saving after both steps. Ids come from
 * a counter that goes up with each added task, and heroes refer to their task by that id. The
 * order of steps matters, because a task's Begin and Finish rely on its id and on the list kept
 * here.
 */
#include "quests/tasks/TaskManager.h"

#include "core/Player.h"
#include "engine/data/Mend.h"

#include <algorithm>

void TaskManager::AddTask(std::unique_ptr<Q_Task> task) {
	Q_Task& added = *tasks.emplace_back(std::move(task));
	// Set before Begin, which copies the id into the heroes.
	added.id = IDCounter++;
	added.Begin();
	Player::Save(false);
}

void TaskManager::FinishTask(Q_Task& task) {
	Player::instance().QuestM.TaskFinished(task.id);
	const auto place = std::ranges::find(tasks, &task, &std::unique_ptr<Q_Task>::get);
	if (place == tasks.end()) return;
	const std::unique_ptr<Q_Task> finished = std::move(*place);
	// The task must leave the list before Finish, which skips heroes whose task can still be
	// found. The local pointer keeps it alive until this method returns.
	tasks.erase(place);
	finished->Finish();
	Player::Save(false);
}

Ref<Q_Task> TaskManager::getTask(int id) const {
	const auto found = std::ranges::find(tasks, id, &Q_Task::id);
	return found == tasks.end() ? Ref<Q_Task>() : found->get();
}

std::vector<Ref<Q_Task>> TaskManager::getTasks() const {
	std::vector<Ref<Q_Task>> all;
	for (const auto& task : tasks) all.emplace_back(task.get());
	return all;
}

void TaskManager::freeIdleHeroes() const {
	CatCollection& roster = Player::instance().cats;
	const std::vector<int> busy = roster.getUnavilableCatIDs();
	for (const Ref<CatData>& hero : roster.getAllCats()) {
		const Ref<Q_Task> task = getTask(hero->taskId);
		// A hero stays busy only if the task it names also lists it; an id of 0 finds no task.
		if (task && std::ranges::count(task->catIds, hero->id) > 0) continue;
		hero->taskId = 0;
		if (std::ranges::count(busy, hero->id) > 0) roster.removeFromUnavailable(hero->id);
	}
}

void TaskManager::mend() { Mend::ids(tasks, IDCounter, 1); }
