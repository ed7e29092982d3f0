#include "engine/base/Workers.h"

#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include <unistd.h>

namespace {
constexpr int mostThreads = 4;

class Crew {
public:
	Crew() {
		const int spare = static_cast<int>(std::thread::hardware_concurrency()) - 1;
		for (int i = 0; i < std::clamp(spare, 1, mostThreads); ++i)
			m_threads.emplace_back([this](std::stop_token stop) { work(stop); });
	}

	void add(std::function<void()> work, bool first) {
		{
			const std::lock_guard lock(m_mutex);
			m_waiting.insert(first ? m_waiting.begin() : m_waiting.end(), std::move(work));
		}
		m_changed.notify_one();
	}

private:
	void work(std::stop_token stop) {
		[[maybe_unused]] const int priority = nice(5); // of this thread alone: what is seen comes first
		while (true) {
			std::unique_lock lock(m_mutex);
			m_changed.wait(lock, stop, [this] { return !m_waiting.empty(); });
			if (stop.stop_requested()) return; // nobody asks for the rest any more
			const std::function<void()> next = std::move(m_waiting.front());
			m_waiting.pop_front();
			lock.unlock();
			next();
		}
	}

	std::mutex m_mutex;
	std::condition_variable_any m_changed;
	std::deque<std::function<void()>> m_waiting;
	std::vector<std::jthread> m_threads; // the last member: they end before the others go
};

class SharedParts {
public:
	SharedParts(int count, const std::function<void(int)>& part) : m_count(count), m_part(part) {}

	// Whoever comes when all are taken touches nothing of the asker's, who may be gone by then.
	void take() {
		for (int part = m_next++; part < m_count; part = m_next++) {
			m_part(part);
			if (++m_done == m_count) m_done.notify_all();
		}
	}
	void wait() const {
		for (int done = m_done; done < m_count; done = m_done) m_done.wait(done);
	}

private:
	const int m_count;
	const std::function<void(int)>& m_part;
	std::atomic<int> m_next = 0, m_done = 0;
};
} // namespace

void Workers::add(std::function<void()> work, bool first) {
	static Crew crew;
	crew.add(std::move(work), first);
}

void Workers::share(int parts, const std::function<void(int)>& part) {
	if (parts == 0) return;
	const auto shared = std::make_shared<SharedParts>(parts, part);
	for (int helper = 0; helper < std::min(parts - 1, mostThreads); ++helper) add([shared] { shared->take(); }, true);
	shared->take(); // so that it never waits for threads that have other work
	shared->wait();
}
