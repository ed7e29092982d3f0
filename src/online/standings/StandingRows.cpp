/*
 * Fills the two kinds of row that the standings sheet lists, from a place on the board or from an
 * achievement and whether it is earned.
 */
#include "online/standings/StandingRows.h"

#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"

LISTED(LeaderboardRow)
LISTED(AchievementRow)

void LeaderboardRow::show(const GameServices::Place& place) {
	m_rank->setText(ZevUtil::displayNumber(place.rank));
	m_name->setText(place.name.empty() ? ReadXML::getString(ReadXML::Game, "standings_nameless") : place.name);
	m_level->setText(filled(ReadXML::getString(ReadXML::Game, "menu_cloud_level"), place.score));
	m_banner->SetBannerOf(place.id);
	// Marks the row whose id equals the account id in use.
	m_ownMark->setActive(place.id == GameServices::instance().accountId());
}

void AchievementRow::show(const Achievement& achievement, bool isEarned) {
	const char* goal = achievement.kind == Achievement::Kind::Level ? "achievement_level" : "achievement_heroes";
	// The id is part of the text key, so level 10 needs a text named "achievement_level_10".
	m_title->setText(ReadXML::getString(ReadXML::Game, "achievement_" + achievement.id()));
	m_goal->setText(filled(ReadXML::getString(ReadXML::Game, goal), achievement.goal));
	m_earned->setActive(isEarned);
	m_locked->setActive(!isEarned);
}
