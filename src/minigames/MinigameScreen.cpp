/*
 * Leads a minigame from start to result around one flag: StartGame() sets m_isPrizeAtStake, and
 * endGame() clears it before paying, so finishGame() does not settle a paid game again. Leaving
 * and quitting both try finishGame() first.
 */
#include "minigames/MinigameScreen.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/draw/Screen.h"
#include "frame/scenes/SceneLoading.h"
#include "frame/sound/SoundManager.h"
#include "shop/ads/AdsController.h"

LISTED(MinigameScreen)

void MinigameScreen::StartGame() {
	if (std::exchange(m_isPrizeAtStake, true)) return;
	m_startMenuParent->setActive(false);
	m_gameFinishedPopup->Hide();
	m_table->Show();
	SoundManager::instance().Play(m_clickSound);
	beginGame();
}

bool MinigameScreen::isMinimised() {
	const Screen* screen = Screen::current();
	return screen && !screen->isShown();
}

void MinigameScreen::Leave() {
	// A decided game is settled instead of left, so the player sees the result first. With moves
	// still open, the first call shows the warning, and another while that is open leaves without
	// a prize.
	if (SceneLoading::instance().isLoading() || finishGame()) return;
	if (m_isPrizeAtStake && !m_exitWarningPopup->isOpen()) return m_exitWarningPopup->Show();
	AdsController::ShowInterstitial(m_leaveAdId);
	ZevUtil::LoadScene("Game");
}

bool MinigameScreen::finishGame() {
	if (!m_isPrizeAtStake || !isDecided()) return false;
	settleGame();
	return true;
}

void MinigameScreen::quitting() {
	if (finishGame()) Player::SaveNow();
}

void MinigameScreen::endGame(const Reward& prize, const std::vector<MinigameResultPopup::Result>& results) {
	m_isPrizeAtStake = false;
	const MinigamePayout payout = MinigamePayout::pay(prize);
	m_exitWarningPopup->Hide();
	m_gameFinishedPopup->Tell(payout, results);
}

void MinigameScreen::showBest(const std::string& text) {
	m_highscoreFrame->setActive(!text.empty());
	m_highscoreFrame->findBelow<Label>()->setText(text);
}
