#pragma once

#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/sound/Sound.h"

// A bud that grows with each egg that it is fed, and blooms with the tenth.
class EasterFlowerGrowing : public Component {
public:
	void GrowFlower();

private:
	void enabled() override { show(); }
	void show();

	Ref<Button> m_flowerButton;
	Ref<Object> m_growingFlower; // the stem
	Ref<Object> m_bud, m_bloom, m_hunger;
	Ref<Label> m_eggsText;
	Ref<ParticleSystem> m_pollenEffect;
	Ref<Sound> m_growSound, m_bloomSound;

	int m_eggsFed = 0;

	FIELDS(EasterFlowerGrowing, m_flowerButton, m_growingFlower, m_bud, m_bloom, m_hunger, m_eggsText, m_pollenEffect,
	       m_growSound, m_bloomSound)
	OPERATIONS(EasterFlowerGrowing, GrowFlower)
};

// Now and then lets one of its flowers come up, for a player who has the eggs for it. It belongs among Easter's things.
class EasterPollenating : public Component {
	void started() override;

	std::vector<Ref<Object>> m_listOfFlowers;

	FIELDS(EasterPollenating, m_listOfFlowers)
};
