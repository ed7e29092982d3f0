/*
 * Fills a window with one guild's title, its shown level and a row for each level at which its
 * listed rewards start.
 */
#include "quests/reputation/ReputationLevelInfoPopup.h"

#include "core/texts/ReadXML.h"
#include "quests/reputation/ReputationRewardHolder.h"
#include "quests/reputation/ReputationSettings.h"
#include "quests/reputation/ReputationTab.h"

LISTED(ReputationLevelInfoPopup)

void ReputationLevelInfoPopup::Show(Guild guild) {
	Window::Show();
	m_title->setText(ReadXML::getString(ReadXML::Game, joined("menu_rep_gname_", guild)));
	m_levelText->setText(ReputationTab::getLevelText(guild));
	std::vector<int> levels = ReputationSettings::instance().GetAllRewardLevels(guild);
	// The levels come in the order of the settings, so 1, 10, 5 becomes 10, 5, 1.
	std::ranges::sort(levels, std::greater());
	m_rewardHolders->show<ReputationRewardHolder>(
	    levels, [guild](ReputationRewardHolder& row, int level) { row.Setup(level, guild); });
}
