/*
 * Loads places and then achievement steps from the server and fills both lists once the two
 * answers are there. Opening clears the old rows and starts a load; a change of standings starts
 * another while the sheet is open.
 */
#include "online/standings/StandingsSheet.h"

#include "core/texts/ReadXML.h"
#include "online/accounts/SocialManager.h"
#include "online/standings/StandingRows.h"

LISTED(StandingsSheet)

namespace {
constexpr int mostPlaces = 100; // whatever a server sends
}

// Whoever has just signed in isn't on the board yet.
void StandingsSheet::created() { GameServices::instance().OnStandingsChanged.add(this, &StandingsSheet::loadAnew); }

void StandingsSheet::Show(bool showTab) {
	MenuPanel::Show(showTab);
	m_places->clear();
	m_achievements->clear();
	m_podium->setActive(false);
	m_status->setText(ReadXML::getString(ReadXML::Splashscreen, "signin_waiting"));
	loadAnew();
}

void StandingsSheet::loadAnew() {
	if (!isOpen()) return;
	// Otherwise an older load that is still waiting could finish last and overwrite the newer
	// rows.
	if (m_loading) m_loading->stop();
	m_loading = start(load());
}

Task StandingsSheet::load() {
	std::optional<std::vector<GameServices::Place>> places;
	std::optional<GameServices::Steps> steps;
	co_await GameServices::instance().loadPlaces(SocialManager::leaderboard, places);
	// Asked for once places have come, so having steps below implies having places too.
	if (places) co_await GameServices::instance().loadSteps(steps);
	if (!steps) {
		// A failed reload leaves the rows of the last answer standing without an error text.
		const bool showsLastAnswer = !m_achievements->rows<Object>().empty();
		if (!showsLastAnswer) m_status->setText(ReadXML::getString(ReadXML::Game, "menu_cloud_timeouterror"));
		co_return;
	}

	m_status->setText("");
	// Shown when the board holds a single place and it is the player's.
	m_podium->setActive(places->size() == 1 && places->front().id == GameServices::instance().accountId());
	m_winner->setSavedCat();
	m_places->show<LeaderboardRow>(*places | std::views::take(mostPlaces), &LeaderboardRow::show);
	m_achievements->show<AchievementRow>(Achievement::all(),
	                                     [taken = *steps](AchievementRow& row, const Achievement& goal) {
		                                     const auto found = taken.find(goal.id());
		                                     row.show(goal, found != taken.end() && found->second >= goal.steps);
	                                     });
}
