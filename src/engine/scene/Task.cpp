/*
 * Keeps the waits of started tasks and resumes them when their turn comes. A task's co_await
 * reaches TaskWait::begin(), which files the suspended step in one of the queues below or with the
 * task it waits for; runFrame() and runEndOfFrame() take the steps out again and hand them to
 * RunningTask::resume(). Once the outermost coroutine is done or the task is stopped, end()
 * destroys it, wakes or stops its waiters and leaves the RunningTask in s_ended for collect().
 */
#include "engine/scene/Task.h"

#include "engine/base/Log.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"

#include <algorithm>
#include <memory>

namespace {
struct Step {
	Ref<RunningTask> task;
	Task::Handle step;
};
struct FrameStep : Step {
	std::function<bool()> condition; // empty for a plain wait
};
struct TimedStep : Step {
	double due;
	std::int64_t order;
	// The standard heap keeps the largest in front; ours shall be the earliest.
	friend bool operator<(const TimedStep& a, const TimedStep& b) {
		// Of two waits due together, the one begun first has the lower order and comes out first.
		return a.due != b.due ? a.due > b.due : a.order > b.order;
	}
};

// In seconds: the frames' lengths, added up, may fall so much short of a wait without making it a frame longer.
constexpr double rounding = 1e-6;

std::vector<FrameStep> s_frame;
std::vector<FrameStep> s_endOfFrame;
std::vector<TimedStep> s_timed;
std::int64_t s_order = 0;
std::vector<std::unique_ptr<RunningTask>> s_ended; // freed where none of their steps can be running
} // namespace

void TaskWait::begin(Task::Handle step) const {
	RunningTask& task = *step.promise().running;
	switch (until) {
	case Until::Frame:
		s_frame.push_back({{task, step}, {}});
		break;
	case Until::EndOfFrame:
		s_endOfFrame.push_back({{task, step}, {}});
		break;
	case Until::Condition:
		s_frame.push_back({{task, step}, condition});
		break;
	case Until::Task:
		other->m_waiters.emplace_back(task, step);
		break;
	case Until::Time:
		if (seconds <= 0) {
			s_frame.push_back({{task, step}, {}});
			break;
		}
		s_timed.push_back({{task, step}, Time::now() + seconds, s_order++});
		std::push_heap(s_timed.begin(), s_timed.end());
	}
}

RunningTask::RunningTask(Task task, Component& owner) : m_task(std::move(task)), m_owner(owner) {}

Ref<RunningTask> RunningTask::begin(Task task, Component& owner) {
	auto* running = new RunningTask(std::move(task), owner);
	const Ref<RunningTask> handle(running);
	owner.m_tasks.push_back(handle);
	// Has to be set before the first step runs, since TaskWait::begin() finds the task through it.
	running->m_task.m_handle.promise().running = running;
	running->resume(running->m_task.m_handle);
	return handle;
}

void RunningTask::resume(Task::Handle step) {
	m_inStep = true;
	step.resume();
	m_inStep = false;
	if (m_stopped || m_task.m_handle.done()) end();
}

void RunningTask::stop() {
	m_stopped = true;
	// A coroutine can't be destroyed in the middle of its own step, so resume() calls end() once
	// the step has returned.
	if (!m_inStep) end();
}

std::string RunningTask::described() const { return m_owner ? m_owner->described() : "a task"; }

void RunningTask::end() {
	// Copied out because the promise that holds it is destroyed with m_task below.
	const auto failure = m_task.m_handle.promise().failure;
	auto waiters = std::move(m_waiters);
	if (m_owner) m_owner->forget(*this);
	retire();
	s_ended.emplace_back(this);
	{ const Task finished = std::move(m_task); } // its local things go now
	if (failure) {
		try {
			std::rethrow_exception(failure);
		} catch (const std::exception& error) {
			Log::error(m_owner ? m_owner->described() : "a component that is gone",
			           " failed in a task: ", error.what());
		}
	}
	for (std::size_t i = 0; i < waiters.size(); ++i) {
		const auto [waiter, step] = waiters[i];
		if (!waiter || waiter->m_stopped) continue;
		if (failure) { // ends whatever waits for the waiter as well
			// Otherwise stop() would reach end() for the waiter, which has no failure of its own,
			// and resume them. The loop goes by index because the list grows here.
			const auto further = std::move(waiter->m_waiters);
			waiters.insert(waiters.end(), further.begin(), further.end());
		}
		failure || !waiter->m_owner->object()->shown() ? waiter->stop() : waiter->resume(step);
	}
}

void Tasks::runFrame() {
	std::vector<Step> due;
	while (!s_timed.empty() && s_timed.front().due <= Time::now() + rounding) {
		std::pop_heap(s_timed.begin(), s_timed.end());
		due.push_back(s_timed.back());
		s_timed.pop_back();
	}
	// Taken before any step runs, so that a step which waits for a frame again lands in the fresh
	// queue and isn't resumed twice in this one.
	std::vector<FrameStep> waiting = std::exchange(s_frame, {});
	for (const Step& step : due) {
		if (step.task) step.task->resume(step.step);
	}
	for (FrameStep& step : waiting) {
		if (!step.task) continue;
		// The waiting steps have left s_frame already, so an exception that got out here would
		// lose the rest of them.
		try {
			if (step.condition && !step.condition()) {
				s_frame.push_back(std::move(step));
				continue;
			}
		} catch (const std::exception& error) {
			Log::error(step.task->described(), " failed in the condition of a task: ", error.what());
			step.task->stop();
			continue;
		}
		step.task->resume(step.step);
	}
	collect();
}

void Tasks::runEndOfFrame() {
	for (const FrameStep& step : std::exchange(s_endOfFrame, {})) {
		if (step.task) step.task->resume(step.step);
	}
	collect();
}

void Tasks::collect() { s_ended.clear(); }
