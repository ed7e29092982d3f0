/*
 * Stores what the work gave under a digest of the request, so that a repetition within the given
 * time gets the same answer without the work.
 */
#include "server/store/Answers.h"

#include "server/store/Secrets.h"

namespace server {
std::string Answers::once(const std::string& request, Time memory, const std::function<std::string()>& work) {
	const std::string digest = digestOf(request);
	std::string answer;
	m_database.together([&] {
		const Time now = m_clock();
		m_database.change("DELETE FROM answers WHERE expires <= ?", {now.count()});
		answer = m_database.text("SELECT answer FROM answers WHERE digest = ?", {digest}).value_or("");
		if (!answer.empty()) return;
		answer = work();
		// An empty answer leaves no row, so the same request will do the work again.
		if (answer.empty()) return;
		m_database.change("INSERT INTO answers VALUES (?, ?, ?)", {digest, (now + memory).count(), answer});
	});
	return answer;
}
} // namespace server
