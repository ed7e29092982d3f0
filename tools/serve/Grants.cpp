#include "serve/Grants.h"

#include <ctime>
#include <ranges>
#include <regex>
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
// Each of these ends with an empty choice.
constexpr const char* heroes =
#include "heroes.inc"
    ;
constexpr const char* seasons =
#include "seasons.inc"
    ;

std::string anyOf(const std::string& words) {
	static const std::regex gap("\\s+");
	return "(" + std::regex_replace(words, gap, "|") + ")";
}

std::regex whatCanBeGranted() {
	const std::string number = "[0-9]{1,8}";
	return std::regex(
	    "Currency:(?=\\w)" + anyOf(currencies) + ":-?" + number + "|Cat:(?=[a-z])" + anyOf(heroes) +
	    "(_(common|rare)1?|_epic)?" + "|(VIPTokens|VIPTickets|LevelBoosters|ReferredUsers|IAPCatBuff):-?" + number +
	    "|(Guild|Mighty|Zen|Whiskers)Level:" + number + "|(StoryProgress|CalendarDay|FortressLimit):" + number +
	    "|(BoxOutfit|Alchemy|Challenge|ReputationItem|ShopItem):[^:|]+");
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
	static const std::regex known = whatCanBeGranted();
	for (const auto part : std::views::split(grants, '|')) {
		const std::string grant(part.begin(), part.end());
		if (!std::regex_match(grant, known))
			throw std::runtime_error("\"" + grant + "\" is nothing that the game could grant; --help lists what is");
	}
}

void Grants::checkPass(const std::string& season) {
	const std::time_t now = std::time(nullptr);
	const int year = 1900 + std::localtime(&now)->tm_year;
	const std::string name = "(?=[A-Z])" + anyOf(seasons) + "_";
	for (const int begun : {year, year - 1}) { // some last into the next year
		if (std::regex_match(season, std::regex(name + std::to_string(begun)))) return;
	}
	std::string known = seasons;
	for (std::size_t end; (end = known.find('|')) != known.npos;)
		known.replace(end, 1, end + 1 < known.size() ? ", " : "");
	throw std::runtime_error("a pass is named by its season and the year in which that began, such as Winter_" +
	                         std::to_string(year) + "; the seasons are " + known);
}
