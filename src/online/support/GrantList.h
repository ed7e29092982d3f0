#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

// What support gives a player or sets right: "Currency:Gem:50|Cat:knight_common|StoryProgress:4".
class GrantList {
public:
	// None when a number, a currency or a hero in it is wrong, and when it grants nothing. Entries of unknown kinds are
	// passed over.
	static std::optional<GrantList> parse(const std::string& text);
	// The caller saves.
	void apply() const;

private:
	std::vector<std::function<void()>> m_grants;
};
