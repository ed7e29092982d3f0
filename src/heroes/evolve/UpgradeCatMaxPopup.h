#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "heroes/view/StoneCatCard.h"

class UpgradeCatPopup;

// Offers to lift a hero as many ranks at once as gold and embers allow.
class UpgradeCatMaxPopup : public Window {
public:
	using Window::Hide;
	using Window::Show;
	// The next rank, which the player can pay for.
	void Show(Ref<CatType> evoType, Ref<UpgradeCatPopup> upgradeCatPopup);
	void MaxUpgradeButtonPressed();
	// Not while the hero is about to rise, unless it must.
	void Hide(bool overrideInteractable);

private:
	void CalculateMaxRankAndCost();

	Ref<Image> m_soulImage;
	Ref<Label> m_soulCostText, m_goldCostText, m_upgradeText;
	Ref<StoneCatCard> m_maxEvoCat;

	Ref<UpgradeCatPopup> m_upgradeCatPopup;
	Ref<CatType> m_evoType, m_maxType;
	int m_goldCost = 0, m_soulCost = 0;
	bool m_interactable = true;

	FIELDS(UpgradeCatMaxPopup, m_soulImage, m_soulCostText, m_goldCostText, m_upgradeText, m_maxEvoCat)
	OPERATIONS(UpgradeCatMaxPopup, MaxUpgradeButtonPressed, Hide)
};
