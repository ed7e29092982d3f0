#pragma once

#include <string>

// The number of a request that must not be carried out twice. The server remembers for some days what came of it, so
// when its answer was lost on the way it can be sent again, even by the next run of the game, and gets that answer.
class RequestNumber {
public:
	// For one request.
	static std::string next();

	// The same one until a request of this kind has done its work.
	explicit RequestNumber(std::string kind);
	const std::string& text() const { return m_text; }
	// Together with whatever is saved next, so that the work and this are kept both or neither.
	void markDone() const;
	void markOpen() const;

private:
	std::string m_key, m_text;
};
