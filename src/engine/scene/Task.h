#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/Time.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <utility>
#include <vector>

class Component;
class RunningTask;

// Something that takes time, written as a coroutine:
//
//	Task Blink() {
//		Close();
//		co_await seconds(0.2);
//		Open();
//	}
//
// A component starts it with start(Blink()); its first step runs inside that call, up to the first wait. Another
// task waits for it with co_await Blink(). Parameters are taken by value, since the task outlives the call.
class [[nodiscard]] Task {
public:
	struct promise_type {
		RunningTask* running = nullptr;
		std::coroutine_handle<promise_type> waiting; // the task that waits for this one to end
		std::exception_ptr failure;

		Task get_return_object() { return Task(std::coroutine_handle<promise_type>::from_promise(*this)); }
		std::suspend_always initial_suspend() noexcept { return {}; }
		auto final_suspend() noexcept {
			struct Return {
				bool await_ready() noexcept { return false; }
				std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> ended) noexcept {
					if (ended.promise().waiting) return ended.promise().waiting;
					return std::noop_coroutine();
				}
				void await_resume() noexcept {}
			};
			return Return{};
		}
		void return_void() {}
		void unhandled_exception() { failure = std::current_exception(); }
	};
	using Handle = std::coroutine_handle<promise_type>;

	Task(Task&& other) noexcept : m_handle(std::exchange(other.m_handle, {})) {}
	Task& operator=(Task&& other) noexcept {
		std::swap(m_handle, other.m_handle);
		return *this;
	}
	~Task() {
		if (m_handle) m_handle.destroy();
	}

	// Runs this task as part of the one that waits for it.
	auto operator co_await() && {
		struct Wait {
			Handle inner;
			explicit Wait(Handle inner) : inner(inner) {}
			bool await_ready() { return false; }
			std::coroutine_handle<> await_suspend(Handle outer) {
				inner.promise().running = outer.promise().running;
				inner.promise().waiting = outer;
				return inner;
			}
			void await_resume() {
				if (inner.promise().failure) std::rethrow_exception(inner.promise().failure);
			}
		};
		return Wait(m_handle);
	}

private:
	friend class RunningTask;
	explicit Task(Handle handle) : m_handle(handle) {}

	Handle m_handle;
};

// A task that was started, as others see it. A handle to it reads as empty once the task has ended.
class RunningTask final : public Referent {
public:
	// Ends it for good. A step that is being run goes on to its next wait.
	void stop();
	std::string described() const override;

private:
	friend class Component;
	friend class Tasks;
	friend struct TaskWait;
	RunningTask(Task task, Component& owner);
	static Ref<RunningTask> begin(Task task, Component& owner);
	void resume(Task::Handle step);
	void end();

	Task m_task;
	Ref<Component> m_owner;
	std::vector<std::pair<Ref<RunningTask>, Task::Handle>> m_waiters;
	bool m_inStep = false;
	bool m_stopped = false;
};

// Waits that a task may co_await. They hold nothing of the waiting task, so that one value serves several.
struct TaskWait {
	enum class Until { Frame, EndOfFrame, Time, Condition, Task };
	Until until;
	double seconds = 0;
	std::function<bool()> condition;
	Ref<RunningTask> other;

	auto operator co_await() const {
		struct Wait {
			const TaskWait& wait;
			explicit Wait(const TaskWait& wait) : wait(wait) {}
			bool await_ready() const {
				return (wait.until == Until::Condition && wait.condition()) ||
				       (wait.until == Until::Task && !wait.other);
			}
			void await_suspend(Task::Handle step) const { wait.begin(step); }
			void await_resume() const {}
		};
		return Wait(*this);
	}

private:
	void begin(Task::Handle step) const;
};

inline TaskWait nextFrame() { return {TaskWait::Until::Frame, 0, {}, {}}; }
// Scaled game time, which stands still while the game is held.
inline TaskWait seconds(double seconds) { return {TaskWait::Until::Time, seconds, {}, {}}; }
// After everything is drawn, also while the game is held.
inline TaskWait endOfFrame() { return {TaskWait::Until::EndOfFrame, 0, {}, {}}; }
// Tested at once, then in each frame.
template<class Condition> TaskWait until(Condition condition) {
	static_assert(std::is_trivially_destructible_v<Condition>,
	              "capture strings and the like by reference: what a condition holds itself, g++ 12 destroys twice");
	return {TaskWait::Until::Condition, 0, std::move(condition), {}};
}
// Until then, or until so many seconds have passed, which they do while the game is held as well.
template<class Condition> TaskWait until(Condition condition, double atMost) {
	return until([condition, end = Time::unscaledNow() + atMost] { return condition() || Time::unscaledNow() >= end; });
}
inline TaskWait ended(Ref<RunningTask> other) { return {TaskWait::Until::Task, 0, {}, other}; }

// Resumes waiting tasks when their time has come.
class Tasks {
public:
	// Timed waits that are due come first, by their due time, then all that waited for this frame.
	static void runFrame();
	static void runEndOfFrame();

private:
	friend struct TaskWait;
	friend class RunningTask;
	static void collect();
};
