/*
 * Turns a saved game into text for labels. describe() gives one game by itself, and
 * describeBeside() builds one column of a comparison, so it is meant to be called twice with the
 * games swapped. Each coloured value is judged against the other game's, and lines that would tell
 * nothing new are left out.
 */
#include "online/saves/DescribeGame.h"

#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/texts/Filled.h"
#include "shop/Purchaser.h"

#include <sstream>

namespace {
// Equal values are not worse, so they are green in both columns.
std::string colored(const std::string& value, bool isWorse) {
	return joined(isWorse ? "<color=#FD9191FF>" : "<color=#CCFF7AFF>", value, "</color>");
}

// The id names a form that the date takes in the player's language.
std::string written(const char* id, DateTime date) {
	const auto text = [](const char* name) { return ReadXML::getString(ReadXML::Splashscreen, name); };
	std::istringstream months(text("date_months"));
	std::string month;
	// Each read replaces the last word, so month 3 reads three words and keeps the third. The list
	// must therefore hold one word for each month, in order.
	for (int i = 0; i < date.month(); ++i) months >> month;
	// Only the first of a month has a form of its own; day 15 is written as 15.
	const std::string day = filled(date.day() == 1 ? text("date_first") : "{0}", date.day());
	return filled(text(id), day, month, date.year(), date.format("HH:mm"));
}

TimeSpan ageOf(const ServerSaveData& game) {
	// The lowest date stands for a game without a time of saving. It counts as age zero, not as
	// centuries.
	if (game.saveTimeStamp == DateTime::min()) return {};
	// A save stamped ahead of this computer's clock would have a negative age, so it is held at
	// zero.
	return std::max(ZevrinTimeWrapper::Now() - game.saveTimeStamp, TimeSpan());
}
} // namespace

std::string describe(const ServerSaveData& game, ReadXML::xmlSheet sheet) {
	const std::string level = filled(ReadXML::getString(sheet, "menu_cloud_level"), game.garrisonLevel);
	const DateTime saved = game.saveTimeStamp;
	if (saved == DateTime::min()) return level;
	const std::string& date = ReadXML::getString(sheet, "menu_cloud_date");
	return joined(level, '\n', filled(date, saved.format("HH:mm"), written("date_full", saved)));
}

std::string describeBeside(const ServerSaveData& game, const ServerSaveData& other) {
	std::string text;
	const auto add = [&](const char* id, const std::string& value) {
		text += joined(text.empty() ? "" : "\n", filled(ReadXML::getString(ReadXML::Game, id), value));
	};
	// The member pointer takes the same field from both games. With 40 here and 55 there, this
	// column is red and the other one green.
	const auto addCount = [&](const char* id, int ServerSaveData::*count) {
		add(id, colored(ZevUtil::displayNumber(game.*count), game.*count < other.*count));
	};
	std::string age = ZevUtil::displayTimespan(ageOf(game), false);
	if (age.ends_with(' ')) age.pop_back();

	addCount("menu_cloud_compare_collected", &ServerSaveData::uniqueCatsCount);
	// Here more is worse: a game saved two hours ago is red beside one saved ten minutes ago.
	add("menu_cloud_compare_saved", colored(age, ageOf(game) > ageOf(other)));
	addCount("menu_cloud_level", &ServerSaveData::garrisonLevel);
	addCount("menu_cloud_compare_exp", &ServerSaveData::garrisonExp);
	addCount("menu_cloud_compare_heroAmount", &ServerSaveData::catsCount);
	addCount("menu_cloud_compare_gems", &ServerSaveData::garrisonGems);
	if (game.goldenDays != other.goldenDays) addCount("menu_cloud_compare_week", &ServerSaveData::goldenDays);
	if (game.vipDays != other.vipDays) addCount("menu_cloud_compare_vip", &ServerSaveData::vipDays);
	// Both amounts must be known, since an empty optional would compare as less than any amount.
	if (game.pocketMoney && other.pocketMoney && game.pocketMoney != other.pocketMoney)
		add("menu_cloud_compare_purse",
		    colored(Purchaser::moneyText(*game.pocketMoney), game.pocketMoney < other.pocketMoney));
	const bool isAlike = game.looksLike(other);
	if (isAlike) add("menu_cloud_compare_played", written("date_moment", game.saveTimeStamp));
	const bool areNamed = !game.savedOn.empty() && !other.savedOn.empty();
	// Games that look alike show the computer even when it is the same one. The name has no
	// colour, as neither is better.
	if (areNamed && (isAlike || game.savedOn != other.savedOn)) add("menu_cloud_compare_computer", game.savedOn);
	return text;
}
