#pragma once

#include <functional>
#include <future>
#include <memory>

// A few threads for long work that no frame should wait for, no more than the machine has cores to spare.
class Workers {
public:
	// Has it done as soon as a thread is free, in the order in which it was asked for, or before all that waits.
	template<class Work> static auto start(Work work, bool first = false) {
		const auto task = std::make_shared<std::packaged_task<std::invoke_result_t<Work>()>>(std::move(work));
		add([task] { (*task)(); }, first);
		return task->get_future();
	}
	// Does the parts from 0 on, side by side as far as threads are free, and returns when all are done. None may throw.
	// They go before all that was started, since somebody waits. Work that was started here may share its parts as
	// well.
	static void share(int parts, const std::function<void(int)>& part);

private:
	static void add(std::function<void()> work, bool first);
};
