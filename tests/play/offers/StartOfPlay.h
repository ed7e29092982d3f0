#pragma once

#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "frame/screens/ScreenStack.h"
#include "tests/play/Play.h"

// Offers wait until the player has looked after something.
inline void runAnErrand(Play& play) {
	if (!ScreenStack::instance().isBaseOnTop()) return;
	play.press(Key::M);
	play.press(Key::Escape);
	play.wait(3.3);
}

// Enters the hall as at the start of a run, for a player who has read the news and had the small gifts.
inline void enterForTheDay(Play& play) {
	Player& player = Player::instance();
	player.m_lastShownNewsVersion = GarrisonSettings::instance().m_versionCode;
	player.hasClaimedFreeEmbers = player.m_hasClaimedFreeLoginReward = true;
	player.m_shownStartPopups = false;
	play.open("Game");
	play.wait(0.6);
}

inline void startPlayingAgain(Play& play) {
	enterForTheDay(play);
	runAnErrand(play);
}

// Neither the calendar nor the butterfly takes a turn today.
inline void beDoneWithTodaysVisitors() {
	Player& player = Player::instance();
	player.m_currCalDay = 1;
	player.m_calendarStartTime = player.m_boughtTime = ZevrinTimeWrapper::Now();
}
