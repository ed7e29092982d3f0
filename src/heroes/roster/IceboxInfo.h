#pragma once

#include "engine/assets/Lazy.h"
#include "engine/interface/TextField.h"
#include "frame/sound/Sound.h"
#include "heroes/view/StoneCatCard.h"

class Armory;
class BoostExpPopup;
class Icebox;
class SellCatPopup;
class UpgradeCatPopup;
struct IceboxVirtualCatCard;

// The roster's panel for the selected hero: who it is, and all that the player can do with it.
class IceboxInfo : public Component {
public:
	void SetCat(int id);
	// Nobody is selected, since the list is empty.
	void RemoveCat();
	// Shows the hero anew, here and on its card, after something has changed it.
	void refresh();

	int catID = -1;
	// The large figure. Empty after it has walked off, until a hero is selected.
	Ref<Cat> infoCat() const { return m_card->getCat(); }

	// What the controls call. An empty name gives the hero its own back.
	void changeName(std::string newName);
	void resetName() { changeName(""); }
	void toggleFavoriteButton();
	void toggleVisibleButton();
	void SellButtonPressed();
	void UpgradeButtonPressed();
	void BoostButtonPressed();
	void OutfitButtonPressed();

private:
	IceboxVirtualCatCard& hero() const;
	void showAbilities(const CatType& type);
	void showButtons(const CatType& type);
	void showToggles();
	void marksChanged();
	void OnSellPopupClosed(bool sold);
	void OnUpgradePopupClosed(bool upgraded);

	Ref<Icebox> iceboxParent;
	Ref<Object> m_infoHolder, m_emptyHint;
	Ref<StoneCatCard> m_card; // the figure, rank, level, rarity, skills and trait
	Ref<TextField> nameText;
	std::vector<Ref<Label>> m_skillNames;
	Ref<Label> m_traitName;
	Ref<Image> m_favoriteImage, m_visibleImage;
	Ref<Object> upgradeButton, m_upgradePrompt, m_armoryPrompt, m_boostButton;
	Ref<Image> m_upgradeImg; // the embers that evolving takes
	Lazy<SellCatPopup> sellPopupPrefab;
	Lazy<UpgradeCatPopup> upgradePopupPrefab;
	Lazy<BoostExpPopup> m_boostPopup;
	Lazy<Armory> m_armory;
	Ref<Sound> clickSound;

	FIELDS(IceboxInfo, iceboxParent, m_infoHolder, m_emptyHint, m_card, nameText, m_skillNames, m_traitName,
	       m_favoriteImage, m_visibleImage, upgradeButton, m_upgradePrompt, m_armoryPrompt, m_boostButton, m_upgradeImg,
	       sellPopupPrefab, upgradePopupPrefab, m_boostPopup, m_armory, clickSound)
	OPERATIONS(IceboxInfo, changeName, resetName, toggleFavoriteButton, toggleVisibleButton, SellButtonPressed,
	           UpgradeButtonPressed, BoostButtonPressed, OutfitButtonPressed)
};
