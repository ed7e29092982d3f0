/*
 * In each frame, shows the first config that fits the time of the running tween, as long as a
 * picture is enabled to show it. Where spans overlap, the order of m_configs decides; where none
 * fits, the last sprite stays.
 */
#include "frame/tweens/TweenSpriteSwitcher.h"

LISTED(TweenSpriteSwitcher)

void TweenSpriteSwitcher::update() {
	const bool isSeen = (m_spriteRenderer && m_spriteRenderer->isEnabled()) || (m_image && m_image->isEnabled());
	if (!isSeen || !m_tween->IsPlaying()) return;
	const float time = m_tween->GetTween()->time();
	const auto fitting = std::ranges::find_if(m_configs, [&](const auto& config) { return config.TimeIsValid(time); });
	if (fitting != m_configs.end()) Show(*fitting);
}

void TweenSpriteSwitcher::Show(const SpriteSwitchConfig& config) {
	if (m_spriteRenderer) m_spriteRenderer->setSprite(config.m_sprite);
	if (m_image) m_image->setSprite(config.m_sprite);
	// This runs in every frame of a span, so the object is only touched when its state differs.
	if (!config.m_gameObject || config.m_gameObject->active() == config.m_gameObjectActiveState) return;
	config.m_gameObject->setActive(config.m_gameObjectActiveState);
}
