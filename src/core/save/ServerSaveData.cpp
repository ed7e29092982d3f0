#include "core/save/ServerSaveData.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/save/SaveDocument.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"

namespace {
std::string colored(const std::string& value, bool isWorse) {
	return joined(isWorse ? "<color=#FD9191FF>" : "<color=#CCFF7AFF>", value, "</color>");
}

std::string countBeside(int count, int other) { return colored(ZevUtil::displayNumber(count), count < other); }

TimeSpan ageOf(const ServerSaveData& game) {
	if (game.saveTimeStamp == DateTime::min()) return {};
	return std::max(ZevrinTimeWrapper::Now() - game.saveTimeStamp, TimeSpan());
}
} // namespace

ServerSaveData ServerSaveData::of(const Player& player) {
	return {.totalSavePoints = player.totalSavePoints,
	        .garrisonLevel = player.garrison.Level(),
	        .garrisonExp = player.garrison.Exp(),
	        .garrisonGems = player.garrison.Gems(),
	        .catsCount = static_cast<int>(player.cats.getAllCatsIDs().size()),
	        .uniqueCatsCount = ZevUtil::getCollectedUniqueCats(player),
	        .saveTimeStamp = player.m_saveTimeStamp,
	        .startTime = player.m_startTime.toUtc(),
	        .name = player.m_playerCatManager.m_playerCatName};
}

std::optional<ServerSaveData> ServerSaveData::read(const std::string& document) {
	const auto player = SaveDocument::readWhole(document);
	return player ? std::optional(of(*player)) : std::nullopt;
}

bool ServerSaveData::isAheadOf(const ServerSaveData& other) const {
	return totalSavePoints > other.totalSavePoints || uniqueCatsCount > other.uniqueCatsCount ||
	       std::pair(garrisonLevel, garrisonExp) > std::pair(other.garrisonLevel, other.garrisonExp) ||
	       catsCount > other.catsCount;
}

bool ServerSaveData::isRepeatedBy(const ServerSaveData& other) const {
	return isEarlierStateOf(other) && garrisonLevel == other.garrisonLevel && garrisonExp == other.garrisonExp &&
	       garrisonGems == other.garrisonGems && catsCount == other.catsCount &&
	       uniqueCatsCount == other.uniqueCatsCount;
}

std::string ServerSaveData::describedBeside(const ServerSaveData& other) const {
	const auto line = [](const char* id, const std::string& value) {
		return filled(ReadXML::getString(ReadXML::Game, id), value);
	};
	std::string age = ZevUtil::displayTimespan(ageOf(*this), false);
	if (age.ends_with(' ')) age.pop_back();
	return joined(line("menu_cloud_compare_collected", countBeside(uniqueCatsCount, other.uniqueCatsCount)), '\n',
	              line("menu_cloud_compare_saved", colored(age, ageOf(*this) > ageOf(other))), '\n',
	              line("menu_cloud_level", countBeside(garrisonLevel, other.garrisonLevel)), '\n',
	              line("menu_cloud_compare_exp", countBeside(garrisonExp, other.garrisonExp)), '\n',
	              line("menu_cloud_compare_heroAmount", countBeside(catsCount, other.catsCount)), '\n',
	              line("menu_cloud_compare_gems", countBeside(garrisonGems, other.garrisonGems)));
}
