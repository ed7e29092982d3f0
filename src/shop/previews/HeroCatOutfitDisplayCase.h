#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

class CatBoxCatGenerator;

// A hero in a look that was just won, and what is given in its place to a player who has that look already.
class HeroCatOutfitDisplayCase : public Component {
public:
	// By the look's id: "knight_corsair".
	void Show(const std::string& packID);
	void SetDuplicateReward(Ref<Sprite> sprite, int amount);

private:
	Ref<CatBoxCatGenerator> m_figure;
	Ref<Object> m_duplicateHolderObject;
	Ref<Image> m_rewardImage;
	Ref<Label> m_rewardAmountText;

	FIELDS(HeroCatOutfitDisplayCase, m_figure, m_duplicateHolderObject, m_rewardImage, m_rewardAmountText)
};
