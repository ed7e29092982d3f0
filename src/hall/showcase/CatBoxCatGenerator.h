#pragma once

#include "engine/interface/Image.h"
#include "heroes/view/Cat.h"

// Puts the figure of a hero that the player needn't own into a box, an offer or the yard.
class CatBoxCatGenerator : public Component {
public:
	// There is no figure of a type that this version of the game doesn't know.
	virtual void createCat();
	void destroyCurrent();

	std::string catType;       // the type's id
	std::string spritePack;    // the look that it wears, unless its own
	bool m_fullEvolve = false; // at its highest rank
	bool m_outfit = false;     // catType names a look, which the highest rank wears
	Ref<Material> fadeMat;     // greys it
	Ref<Cat> m_cat;            // the figure that was made last

protected:
	void started() override;

private:
	void showSkills(const CatType& type);

	SortingLayer sortingLayer = SortingLayer::Tutorial;
	RenderLayer layer = RenderLayer::WorldCat;
	CatState m_state = CatState::Sitting;
	bool m_shopCat = false;
	bool m_catAtStart = true;
	Ref<Object> m_catHolder; // unless set, its own object

	bool m_showSkills = false;
	std::vector<Ref<Image>> m_Skills;
	Ref<Image> m_Trait;

	FIELDS(CatBoxCatGenerator, catType, sortingLayer, layer, m_state, fadeMat, m_shopCat, spritePack, m_catAtStart,
	       m_catHolder, m_showSkills, m_Skills, m_Trait, m_fullEvolve, m_outfit)
};
