#pragma once

#include <string>
#include <string_view>

// What a text looks like to somebody who reads it in passing: the same for all that can be taken for each other, in
// capitals, with accents, or with letters that aren't seen or belong to another script.
class Look {
public:
	explicit Look(std::string_view text);

	bool isLike(const Look& other) const { return m_asWritten == other.m_asWritten || m_capitals == other.m_capitals; }
	bool holds(const Look& part) const {
		return m_asWritten.find(part.m_asWritten) != std::string::npos ||
		       m_capitals.find(part.m_capitals) != std::string::npos;
	}

private:
	// A Greek or Cyrillic letter may look like one of ours when it is small, and like another one as a capital.
	std::string m_asWritten, m_capitals;
};
