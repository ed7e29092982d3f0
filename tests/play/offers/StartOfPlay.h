#pragma once

#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "tests/play/Play.h"

// Enters the hall as at the start of a run, for a player who has read the news and had the small gifts.
inline void startPlayingAgain(Play& play) {
	Player& player = Player::instance();
	player.m_lastShownNewsVersion = GarrisonSettings::instance().m_versionCode;
	player.hasClaimedFreeEmbers = player.m_hasClaimedFreeLoginReward = true;
	player.m_shownStartPopups = false;
	play.open("Game");
	play.wait(0.6);
}

// Neither the calendar nor the butterfly takes a turn today.
inline void beDoneWithTodaysVisitors() {
	Player& player = Player::instance();
	player.m_currCalDay = 1;
	player.m_calendarStartTime = player.m_boughtTime = ZevrinTimeWrapper::Now();
}
