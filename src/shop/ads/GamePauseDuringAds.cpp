#include "shop/ads/GamePauseDuringAds.h"

#include "core/Player.h"
#include "engine/scene/Time.h"
#include "frame/sound/MusicController.h"

void GamePauseDuringAds::PauseGame() {
	if (s_formerScale) return;
	Player::SaveNow(); // one that is due soon would wait for the ad's end
	s_formerScale = Time::scale();
	Time::setScale(0);
	MusicController::instance().PauseMusic();
}

void GamePauseDuringAds::UnpauseGame() {
	if (!s_formerScale) return;
	Time::setScale(*std::exchange(s_formerScale, {}));
	MusicController::instance().UnPauseMusic();
}
