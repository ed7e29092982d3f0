/*
 * Adds a progress bar, a colour for the level and a banner to the plain card. CatCard fills its
 * part first, then the bar follows the hero's own progress, until showLevel or showProgress puts
 * another value there.
 */
#include "heroes/view/StoneCatCard.h"

#include "core/Player.h"
#include "engine/interface/Label.h"
#include "frame/display/ColorManager.h"

LISTED(StoneCatCard)

void StoneCatCard::setCat(int id) {
	CatCard::setCat(id);
	showProgress(Player::instance().cats.getCat(id)->ExpProgression());
}

void StoneCatCard::showLevel(int level, float progress) {
	m_levelText->setText(joined(level));
	showProgress(progress);
}

void StoneCatCard::showProgress(float progress) {
	if (!expBar) return;
	const Vec2 full = expBarBackground->size();
	// The background gives the full width: if it is 200 wide, a progress of 0.25 makes the bar 50.
	// Nothing is clamped, so callers pass 0 to 1.
	expBar->setSize({full.x * progress, full.y});
}

void StoneCatCard::LevelTooLow(bool tooLow) {
	m_levelText->setColor(ColorManager::instance().GetColor(tooLow ? "text_button_red" : "text_catLevel"));
}

void StoneCatCard::SetUnavaliable(bool unavailable, const std::string& reason) {
	if (unavailable) m_busyBannerText->setText(reason);
	m_fadeObject->setActive(unavailable);
	m_trait->setColor(unavailable ? Color{0.6f, 0.6f, 0.6f, 1} : Color::white);
}
