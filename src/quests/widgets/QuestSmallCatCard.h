#pragma once

#include "engine/draw/ParticleSystem.h"
#include "frame/sound/Sound.h"
#include "frame/tweens/UIColorTween.h"
#include "heroes/CatData.h"
#include "heroes/view/StoneCatCard.h"

// A hero of a party, before its quest and after it.
class QuestSmallCatCard : public StoneCatCard {
public:
	using StoneCatCard::setCat;
	void setCat(int id) override;
	Ref<Image> levelFrame() const { return m_levelFrame; }

	// Runs the bar from a share of the level to where more experience would take the hero, who cheers at each level.
	// Each level takes so many seconds. The hero's record stays as it is; hiding the card ends the run.
	void ExperienceBarAnim(float from, const CatData& hero, float fakeExp, float changeDur);

private:
	Task barAnim(int level, float from, float changeDur, std::vector<float> fills);

	Ref<UIColorTween> m_expBarColorTween; // the bar glows while it runs
	Ref<Sound> levelupSound;
	Ref<ParticleSystem> levelupParticle;

	FIELDS(QuestSmallCatCard, m_expBarColorTween, levelupSound, levelupParticle)
};
