/*
 * Plays one announcement as an ad: Present makes a screen of its own and fills it, update counts
 * unscaled time, and Hide tells the unit whether the time was watched out. Holding the unit is
 * what marks the ad as running.
 */
#include "shop/ads/AdScreen.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/sound/SoundManager.h"

#include <cmath>

LISTED(AdScreen)

void AdScreen::Present(Ref<AdUnit> unit, int clip) {
	const Ref<AdScreen> screen = lazy<AdScreen>().another();
	screen->object()->keepOverScenes();
	screen->m_unit = unit;
	screen->Show();
	// The remainder wraps clip numbers around: clip 7 of 3 announcements shows the second. The
	// list must not be empty.
	screen->pinUp(screen->m_announcements.at(clip % screen->m_announcements.size()));
	screen->showProgress();
}

void AdScreen::Hide() {
	Window::Hide();
	// The unit is taken out before it is finished, so a second Hide can't finish it again.
	if (const Ref<AdUnit> unit = std::exchange(m_unit, {})) unit->finish(isWatched());
}

void AdScreen::pinUp(const Announcement& announcement) {
	m_picture->setSprite(announcement.picture);
	m_title->setText(ReadXML::getString(announcement.title));
	m_text->setText(ReadXML::getString(announcement.text));
	m_signature->setText(ReadXML::getString(announcement.signature));
}

void AdScreen::update() {
	if (!m_unit) return;
	const bool wasWatched = isWatched();
	m_elapsed += Time::unscaledFrame();
	showProgress();
	// Only the frame that crosses the limit gets here with wasWatched still false, so the sound
	// plays once.
	if (!wasWatched && m_collect->active()) SoundManager::instance().Play(m_earnedSound);
}

void AdScreen::showProgress() {
	constexpr double lettersPerSecond = 70, swayDegrees = 1.5;
	// The text stops growing with the time: 6 seconds at 70 letters reveal at most 420.
	m_text->setVisibleCharacters(static_cast<int>(std::min(m_elapsed, m_seconds) * lettersPerSecond));
	m_picture->object()->setLocalAngles({0, 0, static_cast<float>(swayDegrees * std::sin(1.6 * m_elapsed))});

	const bool isRewarded = m_unit->format() == AdFormat::Rewarded;
	m_continue->setActive(!isRewarded);
	m_collect->setActive(isRewarded && isWatched());
	m_waiting->setActive(isRewarded && !isWatched());
	if (!m_waiting->active()) return;
	m_progress->setValue(static_cast<float>(m_elapsed / m_seconds));
	m_timeLeft->setText(filled(ReadXML::getString(ReadXML::Game, "ad_reward_in"), std::ceil(m_seconds - m_elapsed)));
}
