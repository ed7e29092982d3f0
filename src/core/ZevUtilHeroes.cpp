#include "core/Player.h"
#include "core/ZevUtil.h"

#include <ranges>

void ZevUtil::buyLeaderPart(const std::string& shopItemID) {
	static const std::map<std::string, CustomizePart, std::less<>> kinds{
	    {"face", CustomizePart::Face}, {"tail", CustomizePart::Hair},     {"item", CustomizePart::Item},
	    {"base", CustomizePart::Base}, {"outfit", CustomizePart::Outfit}, {"weapon", CustomizePart::Weapon}};
	std::vector<std::string> words;
	for (const auto word : std::views::split(shopItemID, '_')) words.emplace_back(word.begin(), word.end());
	if (words.size() < 4) return Log::error("\"", shopItemID, "\" names no part of the avatar");
	const auto kind = kinds.find(words[1]);
	Player::instance().notifManager.setUnlockedPart(words[2] + "_" + words[3],
	                                                kind == kinds.end() ? CustomizePart::Base : kind->second);
}
