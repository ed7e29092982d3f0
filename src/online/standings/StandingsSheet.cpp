#include "online/standings/StandingsSheet.h"

#include "core/texts/ReadXML.h"
#include "online/accounts/SocialManager.h"
#include "online/standings/StandingRows.h"

LISTED(StandingsSheet)

namespace {
constexpr int mostPlaces = 100; // whatever a server sends
}

void StandingsSheet::Show(bool showTab) {
	MenuPanel::Show(showTab);
	m_places->clear();
	m_achievements->clear();
	m_podium->setActive(false);
	start(load());
}

Task StandingsSheet::load() {
	m_status->setText(ReadXML::getString(ReadXML::Splashscreen, "signin_waiting"));
	std::optional<std::vector<GameServices::Place>> places;
	std::optional<GameServices::Steps> steps;
	co_await GameServices::instance().loadPlaces(SocialManager::leaderboard, places);
	if (places) co_await GameServices::instance().loadSteps(steps);
	if (!steps) co_return m_status->setText(ReadXML::getString(ReadXML::Game, "menu_cloud_timeouterror"));

	m_status->setText("");
	m_podium->setActive(places->size() == 1);
	m_winner->setSavedCat();
	m_places->show<LeaderboardRow>(*places | std::views::take(mostPlaces), &LeaderboardRow::show);
	m_achievements->show<AchievementRow>(Achievement::all(),
	                                     [taken = *steps](AchievementRow& row, const Achievement& goal) {
		                                     const auto found = taken.find(goal.id());
		                                     row.show(goal, found != taken.end() && found->second >= goal.steps);
	                                     });
}
