/*
 * Holds the names and forms of what a support code may grant, and raises an exception for a text
 * that doesn't fit them. The names are plain strings with white space between them, so the same
 * string can be searched and printed for the keeper. `check` takes a list of grants apart and
 * tests each against one pattern and, for currencies and heroes, against the names. `checkPass`
 * does the like for a season and its year.
 */
#include "serve/Grants.h"

#include <algorithm>
#include <ctime>
#include <iterator>
#include <ranges>
#include <regex>
#include <sstream>
#include <stdexcept>

namespace {
constexpr const char* currencies = R"(
      Gold Gem Experience VIP_Days HonorToken EnergyPotion WhiskersToken MightyToken ZenToken Metal Wood Cloth RareMetal
      RareWood RareCloth SoulRed SoulGreen SoulBlue SoulRedRare SoulGreenRare SoulBlueRare CatTicketCommon CatTicketRare
      CatTicketMythic OutfitBoxShard EventTicketRefresh EventTicketBox Red_Plushi Green_Plushi Blue_Plushi
      Valentine_Chocolate Valentine_Rose Valentine_Letter Lunar_Envelope Easter_Bunny Easter_Feather Easter_Paint
      Rezaroveze_Dragonscale Rezaroveze_Glassbead Rezaroveze_Jaderelic Summer_Melon Summer_Shell Summer_SunScreen
      Anni_Cake Anni_Hat Anni_Present Chari_Jade Chari_Mushroom Chari_PearlBranch Halloween_Bat Halloween_Bones
      Halloween_Pumpkin Prewinter_Dragonscale Prewinter_Snowflake Winter_Gingerbread Winter_Polkagris Winter_Snowball
      Winter_ChristmasGift)";
// The included file has to consist of string literals, as it stands in the middle of this
// declaration.
constexpr const char* heroes =
#include "heroes.inc"
    ;
constexpr const char* seasons =
#include "seasons.inc"
    ;

// The stream splits at any white space, so line breaks and indents in the lists don't matter. Only
// whole words count: "Gem" is found, "Ge" isn't.
bool isAmong(const char* words, const std::string& name) {
	std::istringstream list(words);
	return std::count(std::istream_iterator<std::string>(list), {}, name) > 0;
}

bool canBeGranted(const std::string& grant) {
	// Group 1 is a currency's name and group 2 a hero's id without the look: "Cat:knight_rare"
	// gives "knight". Eight digits at most keep each number within an int. The forms that set a
	// number take no minus.
	static const std::regex forms(
	    "Currency:(\\w+):-?[0-9]{1,8}|Cat:([a-z]+)(_(common|rare)1?|_epic)?|"
	    "(VIPTokens|VIPTickets|LevelBoosters|ReferredUsers|IAPCatBuff):-?[0-9]{1,8}|"
	    "((Guild|Mighty|Zen|Whiskers)Level|StoryProgress|CalendarDay|FortressLimit):[0-9]{1,8}|"
	    "(BoxOutfit|Alchemy|Challenge|ReputationItem|ShopItem):[^:|]+");
	std::smatch parts;
	// A group that had no part in the match is skipped, so a form without a currency or hero
	// passes on its shape alone.
	return std::regex_match(grant, parts, forms) && (!parts[1].matched || isAmong(currencies, parts[1])) &&
	       (!parts[2].matched || isAmong(heroes, parts[2]));
}
} // namespace

std::string Grants::list() {
	return std::string(R"(What a code can grant, several joined by |; a number below 0 takes away
  Cat:knight, Cat:knight_rare             a hero, by the id in content/data/heroes.yaml
  VIPTokens:50 VIPTickets:3               tokens and days of the VIP club
  LevelBoosters:1 ReferredUsers:1 IAPCatBuff:1
  GuildLevel:20 MightyLevel:5 ZenLevel:5 WhiskersLevel:5 StoryProgress:4 CalendarDay:9 FortressLimit:40
                                          set what the player has to this number
  BoxOutfit:ID Alchemy:ID Challenge:ID ReputationItem:ID ShopItem:ID
                                          count as had from now on; these ids are not checked
  Currency:NAME:50                        NAME is one of)") +
	       currencies + '\n';
}

void Grants::check(const std::string& grants) {
	// An empty piece, as between the bars of "Cat:knight||Alchemy:ID", fits no form and is
	// refused.
	for (const auto part : std::views::split(grants, '|')) {
		const std::string grant(part.begin(), part.end());
		if (!canBeGranted(grant))
			throw std::runtime_error("\"" + grant + "\" is nothing that the game could grant; --help lists what is");
	}
}

void Grants::checkPass(const std::string& season) {
	const std::time_t now = std::time(nullptr);
	const int year = 1900 + std::localtime(&now)->tm_year;
	// In 2027, "Winter_2026" fails for the first year and fits the second, which leaves "Winter"
	// to be looked up among the seasons. "Winter_2025" fits neither.
	for (const int begun : {year, year - 1}) { // some last into the next year
		const std::string ending = '_' + std::to_string(begun);
		if (season.ends_with(ending) && isAmong(seasons, season.substr(0, season.size() - ending.size()))) return;
	}
	throw std::runtime_error("a pass is named by its season and the year in which that began, such as Winter_" +
	                         std::to_string(year) + "; the seasons are " + seasons);
}
