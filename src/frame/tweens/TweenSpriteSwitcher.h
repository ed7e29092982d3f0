#pragma once

#include "engine/draw/SpriteRenderer.h"
#include "engine/interface/Image.h"
#include "frame/tweens/SpriteSwitchConfig.h"
#include "frame/tweens/Tween.h"

// Shows other sprites while a tween runs, by its time.
class TweenSpriteSwitcher : public Component {
	void update() override;
	void Show(const SpriteSwitchConfig& config);

	Ref<Tween> m_tween;
	Ref<SpriteRenderer> m_spriteRenderer;
	Ref<Image> m_image;
	std::vector<SpriteSwitchConfig> m_configs;

	FIELDS(TweenSpriteSwitcher, m_tween, m_spriteRenderer, m_image, m_configs)
};
