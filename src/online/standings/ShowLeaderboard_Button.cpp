/*
 * Passes opening the standings sheet as a callback to the sign-in call.
 */
#include "online/standings/ShowLeaderboard_Button.h"

#include "online/accounts/GPGManager.h"
#include "online/standings/StandingsSheet.h"

LISTED(ShowLeaderboard_Button)

void ShowLeaderboard_Button::showLeaderboard() {
	GPGManager::signInOrTell({this, [] { lazy<StandingsSheet>()->Show(); }});
}
