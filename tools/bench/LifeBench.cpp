// What it costs that everything is an object with components and tasks.

#include "bench/Comparison.h"
#include "bench/Plain.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

#include <memory>
#include <vector>

namespace {
class Counter : public Component {
public:
	Task Wait() {
		while (true) co_await seconds(1000);
	}

private:
	void update() override { m_total += Time::frame(); }
	double m_total = 0;

	FIELDS(Counter)
};
LISTED(Counter)
} // namespace

void benchLife() {
	constexpr int components = 10'000, tasks = 1'000, frames = 20;
	const Ref<Object> parent = Object::make("All");
	std::vector<std::unique_ptr<Plain>> plain;
	for (int i = 0; i < components; ++i) {
		const Ref<Counter> counter = Object::make("One", parent)->add<Counter>();
		// The first thousand counters each start one task that sleeps for 1,000 seconds, far
		// longer than the frames below, so what is measured is waiting, not resuming.
		if (i < tasks) counter->start(counter->Wait());
		plain.push_back(makePlain());
	}
	// Steps once untimed, so that what only the first step after creation does isn't measured.
	World::step();
	compare(
	    "10,000 components updating, 1,000 tasks waiting",
	    [] {
		    // 20 frames of 10,000 counters make 200,000 updates a run, as many as the plain loop
		    // makes.
		    for (int i = 0; i < frames; ++i) {
			    World::step();
			    World::finishFrame();
		    }
	    },
	    "a loop of virtual calls",
	    [&] {
		    for (int i = 0; i < frames; ++i) {
			    for (const auto& one : plain) one->update();
		    }
	    });
	World::clear();
}
