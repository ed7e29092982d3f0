/*
 * Runs queued work on a fixed set of threads, which turn to the second queue only when the first
 * is empty.
 */
#include "server/http/Workers.h"

#include <utility>

namespace server {
Workers::Workers(int count) {
	for (int i = 0; i < count; ++i) m_threads.emplace_back([this](const std::stop_token& stop) { work(stop); });
}

void Workers::add(std::function<void()> work) { addTo(m_waiting, std::move(work)); }

void Workers::addLast(std::function<void()> work) { addTo(m_last, std::move(work)); }

void Workers::addTo(Queue& queue, std::function<void()> work) {
	{
		const std::lock_guard lock(m_mutex);
		if (!m_threads.empty()) {
			queue.push_back(std::move(work));
			return m_changed.notify_one();
		}
	}
	// Without threads, so after stop or with a count of 0, the caller does the work itself, when
	// the lock is released.
	work();
}

void Workers::stop() {
	std::vector<std::jthread> ending; // waits for them after it has let go of the lock
	const std::lock_guard lock(m_mutex);
	ending.swap(m_threads);
}

void Workers::work(const std::stop_token& stop) {
	std::unique_lock lock(m_mutex);
	// After a request to stop, this still gives the condition's value, so a thread ends only once
	// both queues are empty.
	while (m_changed.wait(lock, stop, [this] { return !m_waiting.empty() || !m_last.empty(); })) {
		Queue& queue = m_waiting.empty() ? m_last : m_waiting;
		const std::function<void()> next = std::move(queue.front());
		queue.pop_front();
		lock.unlock();
		next();
		lock.lock();
	}
}
} // namespace server
