#pragma once

#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Button.h"
#include "frame/sound/Sound.h"

class Cat;
class IceboxInfo;

// In winter, hands one of the player's gifts to the hero in the details panel. One gift in twenty is coal, over which
// the hero walks off.
class GiveChristmasGift : public Component {
public:
	void GiveGift();

private:
	void started() override;
	void SetGiftAvailability();
	void delight(Ref<Cat> cat);
	void offend(Ref<Cat> cat);

	Ref<IceboxInfo> m_iceboxInfo;
	Ref<Button> m_button;
	Ref<ParticleSystem> m_likeEffect, m_coalEffect;
	Ref<Sound> m_likeSound, m_coalSound;

	FIELDS(GiveChristmasGift, m_iceboxInfo, m_button, m_likeEffect, m_coalEffect, m_likeSound, m_coalSound)
	OPERATIONS(GiveChristmasGift, GiveGift)
};
