#include "server/http/RateLimit.h"

#include "server/Refusal.h"

namespace server {
void RateLimit::count(const std::string& who, Time now) {
	const std::lock_guard lock(m_mutex);
	if (now >= m_nextTidying) {
		std::erase_if(m_counts, [now](const auto& entry) { return entry.second.ends <= now; });
		m_nextTidying = now + m_span;
	}
	Count& count = m_counts[who];
	if (count.ends <= now) count = {now + m_span};
	if (count.times == m_times) throw Refusal(Refusal::TooOften, "too often; try again later");
	++count.times;
}
} // namespace server
