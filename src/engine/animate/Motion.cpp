/*
 * Steps the running motions once a frame. Motions owns them; stop() only retires one, which
 * empties its handles, and the sweep at the next frame deletes it. So a motion can stop itself
 * while its own action still runs.
 */
#include "engine/animate/Motion.h"

#include "engine/base/Log.h"
#include "engine/scene/Persistent.h"
#include "engine/scene/Time.h"

// Runs all motions, also those of hidden objects.
class Motions : public Persistent<Motions> {
public:
	Ref<Motion> add(Motion* motion) { return m_motions.emplace_back(motion).get(); }

private:
	void animate() override {
		std::erase_if(m_motions, [](const auto& motion) { return !Ref<Motion>(motion.get()); });
		const auto seconds = static_cast<float>(Time::frame());
		const std::size_t count = m_motions.size(); // those that begin now have their first step in the next frame
		for (std::size_t i = 0; i < count; ++i) {
			Motion& motion = *m_motions[i];
			try {
				motion.advance(seconds);
			} catch (const std::exception& error) {
				Log::error(motion.described(), " failed: ", error.what());
				motion.stop();
			}
		}
	}

	std::vector<std::unique_ptr<Motion>> m_motions;

	FIELDS(Motions)
};
LISTED(Motions)

Ref<Motion> Motion::begin(float seconds, Action<float> move) {
	move(0);
	return Motions::instance().add(new Motion(seconds, std::move(move)));
}

void Motion::advance(float seconds) {
	if (m_pace == 0) return;
	if (!m_move) return stop();
	m_time = std::max(0.0f, m_time + seconds * m_pace);
	// Time left over carries into the next loop: with length 1 and 3 loops, 2.5 becomes 0.5 with
	// one loop left. A zero length would never leave this.
	for (; m_time >= m_seconds && m_loops != 1 && m_seconds > 0; m_time -= m_seconds) {
		if (m_loops > 0) --m_loops;
	}
	const bool isComplete = m_pace > 0 && m_time >= m_seconds;
	if (isComplete) m_time = m_seconds;
	m_move(m_seconds > 0 ? m_ease(m_time / m_seconds * m_ease.duration()) : m_ease(m_ease.duration()));
	if (m_pace < 0 && isAtStart()) m_pace = 0;
	if (!isComplete) return;
	// Comes before the call, so that the completed action can rewind a kept motion.
	m_pace = 0;
	m_completed();
	if (!m_isKept) stop();
}
