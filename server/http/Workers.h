#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace server {
// A few threads for what takes much work. It waits for its turn there, and nothing else has to wait for it.
class Workers {
public:
	explicit Workers(int count);
	~Workers() { stop(); }

	void add(std::function<void()> work);
	// After all other work, also what comes later.
	void addLast(std::function<void()> work);
	// Waits until all is done. What is added later is done by whoever adds it.
	void stop();

private:
	using Queue = std::deque<std::function<void()>>;
	void addTo(Queue& queue, std::function<void()> work);
	void work(const std::stop_token& stop);

	std::mutex m_mutex;
	std::condition_variable_any m_changed;
	Queue m_waiting, m_last;
	std::vector<std::jthread> m_threads;
};
} // namespace server
