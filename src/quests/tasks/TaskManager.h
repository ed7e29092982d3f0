#pragma once

#include "quests/tasks/Q_Task.h"

#include <memory>

// The tasks that are running, in the order in which they began.
class TaskManager : public Referent {
public:
	// Gives the task its id, begins it and saves.
	void AddTask(std::unique_ptr<Q_Task> task);
	// Frees its party, takes its quest off the board and saves. The task is destroyed: read what you need before.
	void FinishTask(Q_Task& task);

	// Empty for an unknown id.
	Ref<Q_Task> getTask(int id) const;
	std::vector<Ref<Q_Task>> getTasks() const;
	// Frees heroes who are marked as busy though no task holds them.
	void freeIdleHeroes() const;
	// One more than there have ever been tasks.
	int nextId() const { return IDCounter; }

private:
	void mend();

	std::vector<std::unique_ptr<Q_Task>> tasks;
	int IDCounter = 1;

	FIELDS(TaskManager, tasks, IDCounter)
};
