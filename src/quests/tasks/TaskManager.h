#pragma once

#include "quests/tasks/Q_Task.h"

#include <memory>

// The tasks that are running, in the order in which they began.
class TaskManager : public Referent {
public:
	Event<int> taskStarted, taskFinished; // the task's id

private:
	std::vector<std::unique_ptr<Q_Task>> tasks;
	int IDCounter = 1;

	FIELDS(TaskManager, tasks, IDCounter)
};
