/*
 * Takes up the player's record for the normal, special and tutorial missions, in this order, and
 * reports each to Loader as a step. followPlayer binds it to the player, and letGo ends that until
 * followPlayer is called again.
 */
#include "app/startup/MissionControllers.h"

#include "app/startup/Loader.h"
#include "core/Player.h"
#include "events/pass/SpecialMissionManagerIngame.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"

LISTED(MissionControllers)

void MissionControllers::followPlayer() { Player::bind(this, &MissionControllers::bindToPlayer); }

void MissionControllers::letGo() { Player::OnPlayerLoaded.remove(this, &MissionControllers::bindToPlayer); }

void MissionControllers::bindToPlayer() {
	Loader::reach(InitializationStep::MissionManagerIngameInit);
	MissionManagerIngame::normalInstance().PlayerLoadedCallback();
	Loader::reach(InitializationStep::SpecialMissionManagerIngameInit);
	SpecialMissionManagerIngame::instance().PlayerLoadedCallback();
	Loader::reach(InitializationStep::TutorialMissionManagerIngameInit);
	// Unlike the other two, the tutorial's controller is renewed for each record.
	TutorialMissionManagerIngame::renew();
}
