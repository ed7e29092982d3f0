/*
 * Draws an enemy's health as a bar whose width is a share of its parent's. fillBar has to come
 * first, since it sets the maximum by which widths are measured; updateHealthBar then moves the
 * level and leaves a piece over the gap.
 */
#include "battle/enemies/EnemyHealthBar.h"

#include "battle/enemies/EffectPool.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/bars/ProgressBar.h"

#include <cmath>

LISTED(EnemyHealthBar)

void EnemyHealthBar::fillBar(float health, float maximum) {
	m_health = health;
	m_maximum = maximum;
	// A fill still running would go on beside the new one and raise OnFilled twice.
	stopTasks();
	start(fillBarRoutine());
}

Task EnemyHealthBar::fillBarRoutine() {
	constexpr int frames = 20;
	for (int frame = 0; frame <= frames; ++frame) {
		m_filled = static_cast<float>(frame) / frames;
		draw();
		co_await nextFrame();
	}
	OnFilled();
}

void EnemyHealthBar::updateHealthBar(float health) {
	const Ref<Object> piece = m_deadHealth->next();
	// Measured while m_health still holds the old value. In a bar 200 wide, a fall from 60 to 45
	// of 100 gives a piece 30 wide at 90.
	piece->setWidth(widthOf(m_health) - widthOf(health));
	piece->setAnchoredPosition({widthOf(health), 0});
	m_health = health;
	draw();
}

// Rounded up, since an enemy who still stands mustn't read as 0.
void EnemyHealthBar::draw() const {
	m_bar->setWidth(widthOf(m_health) * m_filled);
	m_healthText->setText(joined(ZevUtil::displayNumber(static_cast<int>(std::ceil(m_health))), "/",
	                             ZevUtil::displayNumber(static_cast<int>(m_maximum))));
}

float EnemyHealthBar::widthOf(float health) const { return m_bar->parent()->size().x * clamp01(health / m_maximum); }

void EnemyHealthBar::updateWaveBar(int wave, int waves) {
	m_waveBar->UpdateBar(static_cast<float>(wave) / static_cast<float>(waves),
	                     filled(ReadXML::getString(ReadXML::Game, "battle_wave"), wave, waves));
	m_bossMarker->setActive(wave == waves);
}
