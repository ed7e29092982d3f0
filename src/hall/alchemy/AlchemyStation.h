#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "hall/alchemy/AlchemyFormula.h"

class AlchemyCraftingButton;
class AlchemyCraftingManager;
class ErrorTooltip;
class FlyingReward;
class MenuTabManager;
class RowList;
class ScrollView;
class SecondTap;

// The alchemists' workshop: their formulas on four tabs, the chosen one with its button, and what is in the Kettle.
class AlchemyStation : public Window {
public:
	// With the formula's key. Not for crafts that take heroes.
	static inline Event<std::string> OnStartedCrafting;
	// What was made has been taken out of the kettle.
	static inline Event<AlchemyFormula> OnPotionClaimed;

	// Opens where the player left it.
	void Show() override;
	// Opens at the formula with that key, or at the first of the tab.
	void GoToItem(CraftableTab tab, const std::string& item);
	void GoToCurrentCrafting();

	void craftButton();
	void SpeedupButton();
	void CheckClaimCraftedItem();
	// A close look at the chosen hero or pet.
	void ShowCatPopup();
	void ShowResourceInventory(Ref<Object> button);

private:
	void created() override;
	void tabShown(int index);
	void changeTab(CraftableTab tab, const std::string& item);
	void listFormulas();
	void ShowInfo(const AlchemyFormula* formula);
	void cardPressed(const AlchemyFormula* formula);

	void tick();
	void refresh();
	void markCards();
	void showStock();
	void showButton();

	void startCraft(const AlchemyFormula& formula, const std::vector<int>& heroIds);
	void speedUp();
	void claim();

	Ref<MenuTabManager> m_tabs;
	std::vector<Ref<Object>> m_tabNotifs; // in the order of the tabs
	Ref<RowList> m_content;
	Ref<ScrollView> m_scrollRect;
	Ref<Label> m_headline, m_description, m_inventoryText, m_durationText;
	Ref<Image> m_image;
	Ref<Object> m_catPreviewButton;
	Ref<AlchemyCraftingButton> m_alchemyButton;
	Ref<AlchemyCraftingManager> m_craftingManager;
	Ref<FlyingReward> m_flyingReward;
	Ref<ErrorTooltip> m_errorTooltip;
	Ref<SecondTap> m_secondTap;
	Ref<Sound> m_craftSound, m_claimSound, m_clickSound;

	CraftableTab m_currentTab = CraftableTab::GuildItem;
	const AlchemyFormula* m_selectedFormula = nullptr; // every tab has a formula to select

	FIELDS(AlchemyStation, m_tabs, m_tabNotifs, m_content, m_scrollRect, m_headline, m_description, m_inventoryText,
	       m_durationText, m_image, m_catPreviewButton, m_alchemyButton, m_craftingManager, m_flyingReward,
	       m_errorTooltip, m_secondTap, m_craftSound, m_claimSound, m_clickSound)
	OPERATIONS(AlchemyStation, GoToCurrentCrafting, SpeedupButton, ShowCatPopup, ShowResourceInventory)
};
