#include "shop/ads/GamePauseDuringAds.h"

#include "engine/scene/Time.h"
#include "frame/sound/MusicController.h"

void GamePauseDuringAds::PauseGame() {
	if (s_formerScale) return;
	s_formerScale = Time::scale();
	Time::setScale(0);
	MusicController::instance().PauseMusic();
}

void GamePauseDuringAds::UnpauseGame() {
	if (!s_formerScale) return;
	Time::setScale(*std::exchange(s_formerScale, {}));
	MusicController::instance().UnPauseMusic();
}
