/*
 * Trades one booster for the highest level and plays the rise on the card. A press of the button
 * has to get past a running climb, a missing booster and the second tap before the hero's data
 * changes and is saved. The climb starts after that, from the level and progress noted beforehand,
 * and moves only the card, so the hero's data is already final while it plays.
 */
#include "heroes/roster/BoostExpPopup.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Label.h"
#include "engine/scene/Time.h"
#include "frame/display/ColorManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/widgets/SecondTap.h"
#include "rewards/CurrencyDisplay.h"

LISTED(BoostExpPopup)

bool BoostExpPopup::CanAfford() { return Player::instance().garrison.LevelBooster() > 0; }

void BoostExpPopup::Show(int id) {
	Show();
	catID = id;
	m_currentCatCard->setCat(id);
	m_maxCatCard->setCat(id);
	m_maxCatCard->showLevel(CatSettings::instance().maxLevel, 1);
	ColorManager::showPrice(*m_priceText, CanAfford());
}

void BoostExpPopup::Hide() {
	// A call to close is dropped during the climb, so the task ends on a window that is still
	// open.
	if (!m_isClimbing) Window::Hide();
}

void BoostExpPopup::boostCatButton() {
	if (m_isClimbing) return;
	if (!CanAfford()) {
		GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "tooltip_error_boostCurr"));
		return CurrencyDisplay::GoToShop(TabType::Boost);
	}
	if (m_secondTap->confirms(catID)) boostCatToMaxLevel();
}

void BoostExpPopup::boostCatToMaxLevel() {
	GarrsionData& garrison = Player::instance().garrison;
	const Ref<CatData> cat = Player::instance().cats.getCat(catID);
	const int level = cat->Level();
	const float progress = cat->ExpProgression();
	garrison.setLevelBooster(garrison.LevelBooster() - 1);
	// If the highest level is 50, the hero is set to 49 and then given the experience that 49
	// needs, so the last step goes through setExp and not setLevel.
	const int last = CatSettings::instance().maxLevel - 1;
	cat->setLevel(last);
	cat->setExp(CatSettings::instance().expForNextLevel(last)); // a climb, which quests and missions follow
	Player::Save(false);
	OnBoosted();
	start(climb(level, progress));
}

// Each level takes less time than the one before.
Task BoostExpPopup::climb(int level, float progress) {
	const int highest = CatSettings::instance().maxLevel;
	m_isClimbing = true;
	m_popupAnimator->setTrigger("Play");
	for (int step = 1; level < highest; ++step) {
		// The first bar starts from the hero's old progress; the exchange leaves 0 behind, so
		// later ones start empty. They take 1, 0.5, 0.33 seconds and so on.
		co_await fillBar(std::exchange(progress, 0.0f), 1.0 / step);
		++level;
		m_currentCatCard->showLevel(level, level == highest ? 1 : 0);
		m_currentCatCard->playWin();
		m_levelUpEffect->play();
		SoundManager::instance().PlaySolo(m_levelUpSound);
		co_await seconds(0.1);
	}
	m_popupAnimator->setTrigger("Arrived");
	m_isClimbing = false;
}

Task BoostExpPopup::fillBar(float from, double duration) {
	// The last frame drawn is still short of full, since the loop ends once the duration is
	// reached; climb then shows the next level.
	for (double passed = 0; passed < duration; passed += Time::frame()) {
		m_currentCatCard->showProgress(lerp(from, 1.0f, static_cast<float>(passed / duration)));
		co_await nextFrame();
	}
}
