#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <vector>

// What the player had at the end of a sitting.
struct DiaryPage {
	// The present player's, without the news.
	static DiaryPage now();

	int level = 0, heroes = 0;
	int partyLevel = 0; // that the three best heroes have reached
	int chapters = 0;   // of the main story that are won
	bool isStoryTold = false;
	int goals = 0; // what the two dearest cost that gold can still buy
	std::map<RewardEnum, int> owned;
	std::map<std::string, int> gained;      // of all that one can have more or less of, since the game began
	std::string season;                     // that is live
	std::map<RewardEnum, int> seasonPrices; // of its goods, what all its heroes and pets take
	std::vector<std::string> bargains;      // in the store, for which the player saves money and gems
	std::vector<std::string> news;          // what the player met for the first time

	FIELDS(DiaryPage, level, heroes, partyLevel, chapters, isStoryTold, goals, owned, gained, season, seasonPrices,
	       bargains, news)
};

// All sittings of one player, kept beside the saved game.
class Diary {
public:
	static Diary read(const std::filesystem::path& folder);
	void write(const std::filesystem::path& folder) const;

	// Ends a sitting, in which the player saw these windows.
	void add(const std::set<std::string>& windows);
	void noteBargains(std::vector<std::string> bargains) { m_pages.back().bargains = std::move(bargains); }
	const std::vector<DiaryPage>& pages() const { return m_pages; }

private:
	void meet(std::vector<std::string>& news, const std::string& thing);

	std::vector<DiaryPage> m_pages;
	std::set<std::string> m_known;

	FIELDS(Diary, m_pages, m_known)
};
