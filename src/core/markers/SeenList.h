#pragma once

#include <string>
#include <vector>

// Which things, by their ids, the player has looked at; kept in the preferences under a key. What is gone for a while
// is new again when it comes back.
class SeenList {
public:
	explicit SeenList(std::string key) : m_key(std::move(key)) {}

	// Which of the things that there are now are new.
	std::vector<std::string> newOnes(std::vector<std::string> ids) const;
	bool isAnyNew(const std::vector<std::string>& ids) const { return !newOnes(ids).empty(); }
	void lookAt(const std::vector<std::string>& ids) const;

private:
	std::string m_key;
};
