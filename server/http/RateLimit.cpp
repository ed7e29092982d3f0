#include "server/http/RateLimit.h"

#include "server/Refusal.h"

namespace server {
void RateLimit::count(const std::string& who, Time now) {
	const std::lock_guard lock(m_mutex);
	// A span that lies in the future was begun before the clock was set back.
	const auto isOver = [&](Time ends) { return ends <= now || ends > now + m_span; };
	if (isOver(m_nextTidying)) {
		std::erase_if(m_counts, [&](const auto& entry) { return isOver(entry.second.ends); });
		m_nextTidying = now + m_span;
	}
	Count& count = m_counts[who];
	if (isOver(count.ends)) count = {now + m_span};
	if (count.times == m_times) throw Refusal(Refusal::TooOften, "too often; try again later");
	++count.times;
}
} // namespace server
