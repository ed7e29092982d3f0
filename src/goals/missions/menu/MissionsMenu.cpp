/*
 * Lays the current missions out over the menu's slots and keeps panel height, skip countdown and
 * status texts in step. FullMissionUpdate does all of this from the present state, so opening,
 * claims, skips, completions and the end of the countdown can all call it.
 */
#include "goals/missions/menu/MissionsMenu.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/WhileShown.h"
#include "goals/missions/MissionManagerIngame.h"
#include "goals/missions/MissionSettings.h"
#include "goals/missions/menu/MissionDisplay.h"

LISTED(MissionsMenu)

void MissionsMenu::Show() {
	Window::Show();
	WhileShown::listen(object(), MissionManagerIngame::instance().onMissionComplete, this,
	                   &MissionsMenu::missionCompleted);
	FullMissionUpdate();
}

void MissionsMenu::Hide() {
	Window::Hide();
	Log::info("missionMenu Hide() preState: ", StateManager::instance().getState());
}

void MissionsMenu::FullMissionUpdate() {
	const auto& missions = MissionManagerIngame::instance().getCurrentMissions();
	std::set<int> ids;
	for (const auto& mission : missions) ids.insert(mission->m_id);
	Player& player = Player::instance();
	// Drops finished marks of missions that are gone, which would otherwise keep the hall button's
	// mark lit.
	player.notifManager.RemoveNonCurrentMissions(ids);
	for (std::size_t i = 0; i < m_missionDisplayList.size(); ++i)
		i < missions.size() ? m_missionDisplayList[i]->init(missions[i]->m_id) : m_missionDisplayList[i]->Hide();

	constexpr float frameHeight = 230, slotHeight = 200;
	// At least one slot's height remains for the texts: no missions give 430, three give 830. The
	// clamp needs at least one display in the list.
	const std::size_t shown = std::clamp<std::size_t>(missions.size(), 1, m_missionDisplayList.size());
	m_panel->setSize({m_panel->size().x, frameHeight + slotHeight * static_cast<float>(shown)});
	updateSkipTimer();
	UpdateRepeatingMissionUI(player.missionManager.isUsingRepeatingMissions(), missions.empty());
}

void MissionsMenu::updateSkipTimer() {
	const Player& player = Player::instance();
	const bool mustWait = !player.tutManager.m_isTutorial && !player.missionManager.canSkip();
	m_skipTimer->object()->setActive(mustWait);
	// When the time is up the full update runs again, which hides the countdown and lets the slots
	// offer their skip.
	if (mustWait) m_skipTimer->countTo(player.missionManager.getSkipTime(), {this, &MissionsMenu::FullMissionUpdate});
}

void MissionsMenu::UpdateRepeatingMissionUI(bool usingRepeatingMissions, bool noMissionsLeft) {
	const auto say = [](Label& label, bool isShown, const char* id) {
		label.object()->setActive(isShown);
		label.setText(ReadXML::getString(ReadXML::Game, id));
	};
	const bool mayRepeat = MissionSettings::instance().hasRepeatingMissions();
	const char* available = "menu_missions_repeating_available";
	say(*m_repeatingMissionStatus, mayRepeat && (usingRepeatingMissions || noMissionsLeft),
	    usingRepeatingMissions ? "menu_missions_repeating_active" : available);
	// With no missions left, this promises repeating ones only if they exist and are in use, else
	// more to come.
	say(*m_moreComingText, noMissionsLeft,
	    mayRepeat && usingRepeatingMissions ? available : "menu_missions_more_coming");
}
