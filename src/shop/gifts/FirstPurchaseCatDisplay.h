#pragma once

#include "engine/interface/Label.h"

class CatBoxCatGenerator;
class CatPortraitGenerator;
class RewardHolder;

// Shows what a first purchase brings. Each time it appears, a hero whom the player has meanwhile gives way to another.
class FirstPurchaseCatDisplay : public Component {
	void enabled() override;

	Ref<CatBoxCatGenerator> m_catboxGenerator;
	Ref<CatPortraitGenerator> m_portraitGenerator;
	Ref<Label> m_nameText;
	Ref<RewardHolder> m_amounts;

	FIELDS(FirstPurchaseCatDisplay, m_catboxGenerator, m_portraitGenerator, m_nameText, m_amounts)
};
