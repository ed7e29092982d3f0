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
	for (const Ref<MissionDisplay>& display : m_missionDisplayList) display->Hide();
	FullMissionUpdate();
}

void MissionsMenu::FullMissionUpdate() {
	const auto& missions = MissionManagerIngame::instance().getCurrentMissions();
	std::vector<int> ids;
	for (const auto& mission : missions) ids.push_back(mission->m_id);
	Player& player = Player::instance();
	player.notifManager.RemoveNonCurrentMissions({ids.begin(), ids.end()});
	fillSlots(ids);

	constexpr float frameHeight = 230, slotHeight = 200;
	const std::size_t shown = std::clamp<std::size_t>(missions.size(), 1, m_missionDisplayList.size());
	m_panel->setSize({m_panel->size().x, frameHeight + slotHeight * static_cast<float>(shown)});
	updateSkipTimer();
	UpdateRepeatingMissionUI(player.missionManager.isUsingRepeatingMissions(), missions.empty());
}

// Missions that go on stay where they are, under the finger that was about to claim one; new ones take what is free.
void MissionsMenu::fillSlots(std::vector<int> missions) {
	std::vector<Ref<MissionDisplay>> free;
	for (const Ref<MissionDisplay>& display : m_missionDisplayList) {
		if (std::erase(missions, display->mission()) == 0) {
			free.push_back(display);
		} else {
			display->init(display->mission());
		}
	}
	for (std::size_t i = 0; i < free.size(); ++i) i < missions.size() ? free[i]->init(missions[i]) : free[i]->Hide();
}

Task MissionsMenu::HideSoon() {
	co_await seconds(1);
	Hide();
}

void MissionsMenu::updateSkipTimer() {
	const Player& player = Player::instance();
	const bool mustWait = !player.tutManager.m_isTutorial && !player.missionManager.canSkip();
	m_skipTimer->object()->setActive(mustWait);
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
	say(*m_moreComingText, noMissionsLeft,
	    mayRepeat && usingRepeatingMissions ? available : "menu_missions_more_coming");
}
