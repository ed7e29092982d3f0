#pragma once

#include "heroes/view/Cat.h"
#include "heroes/view/CatTrait.h"

// Shows one hero in lists and windows: itself or its portrait, its name, level, rank and rarity, its skills and its
// trait. A card has as many of these as its screen needs.
class CatCard : public Component {
public:
	// One of the player's heroes, or any one at one of its ranks.
	virtual void setCat(int id);
	virtual void setCat(Ref<CatType> type);

	Ref<Cat> getCat() const { return m_cat; }
	// The hero jumps for joy.
	void playWin();
	// It sits down, and looks as it feels.
	void playLoss();

	int m_catID = 0;

protected:
	virtual void setCatSprites(Ref<CatSpritePack> pack);

	Ref<Object> m_catParent; // where the hero stands, unless there is only a portrait
	Ref<Cat> m_cat;
	SortingLayer m_sortingLayer = SortingLayer::Inherited; // of the hero; unless set, its own
	RenderLayer m_overrideNormalLayer = RenderLayer::WorldCat;
	Ref<Image> m_catPortrait;
	Ref<Label> m_catName;
	Ref<Image> m_rarityGem, m_levelFrame;
	Ref<Label> m_levelText;
	std::vector<Ref<Image>> m_skills;
	Ref<CatTrait> m_trait;

private:
	void place(Ref<Cat> cat);
	void load(const std::string& spritePackId);
	void describe(const CatType& type, const std::string& name);

	Ref<RunningTask> m_loading;

	FIELDS(CatCard, m_catID, m_catParent, m_cat, m_sortingLayer, m_overrideNormalLayer, m_catPortrait, m_catName,
	       m_rarityGem, m_levelFrame, m_levelText, m_skills, m_trait)
	OPERATIONS(CatCard, playWin)
};
