#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "heroes/definitions/CatType.h"

class LookDisplay;

// A hero's own page in the book: its story, skills and trait, and each of its looks that the player has seen. Of a
// hero who is yet to be met it shows only the shadow and the gifts.
class CatInfoPopup : public Window {
public:
	using Window::Show;
	void Show(Ref<CatType> catType, bool faded);

	// The page knows nothing of its neighbours: the book says whether there are any, and hears -1 or 1.
	void allowSteps(bool toPrevious, bool toNext);
	Event<int> OnStepped;
	void PreviousCatButton() { OnStepped(-1); }
	void NextCatButton() { OnStepped(1); }

	// To the next look, or the one before.
	void switchType(bool up);
	void OpenMurchendicePage();

private:
	void listLooks(const CatType& type);
	void showLook(const CatType& type, const CatOutfit& look);
	void showStory(const CatType& type, const CatOutfit& look);
	void showGifts(const CatType& type);
	void showRarity(const CatType& type);

	Ref<LookDisplay> m_look;
	Ref<Label> m_catName, m_infoText, m_breedText;
	Ref<Object> m_prevEvoButton, m_nextEvoButton, m_pinButton;
	Ref<Button> m_prevCatButton, m_nextCatButton;
	std::vector<Ref<Image>> m_skillImages;
	std::vector<Ref<Label>> m_skillNames;
	Ref<Image> m_trait, m_rarityGem;
	Ref<Label> m_traitName, m_traitInfo, m_rarityText;
	std::vector<Color> m_rarityColors; // by grade, then the colour of legends

	std::string m_baseCatType, m_pinURL;
	std::vector<Ref<CatOutfit>> m_outfitList; // the looks of its ranks, then the others
	int m_index = 0;
	int m_maxEvo = 0; // the last look that came with a rank
	bool m_faded = true;

	FIELDS(CatInfoPopup, m_look, m_catName, m_infoText, m_breedText, m_prevEvoButton, m_nextEvoButton, m_pinButton,
	       m_prevCatButton, m_nextCatButton, m_skillImages, m_skillNames, m_trait, m_rarityGem, m_traitName,
	       m_traitInfo, m_rarityText, m_rarityColors)
	OPERATIONS(CatInfoPopup, PreviousCatButton, NextCatButton, switchType, OpenMurchendicePage)
};
