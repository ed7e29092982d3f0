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
	struct Climb {
		Ref<CatType> to;
		int gold = 0, souls = 0; // for all ranks together
	};
	// From the next rank on; no further than that one where the player can't pay for more.
	static Climb highest(Ref<CatType> evoType);

	Ref<Image> m_soulImage;
	Ref<Label> m_soulCostText, m_goldCostText, m_upgradeText;
	Ref<StoneCatCard> m_maxEvoCat;

	Ref<UpgradeCatPopup> m_upgradeCatPopup;
	Ref<CatType> m_evoType;
	Climb m_climb;
	bool m_interactable = true;

	FIELDS(UpgradeCatMaxPopup, m_soulImage, m_soulCostText, m_goldCostText, m_upgradeText, m_maxEvoCat)
	OPERATIONS(UpgradeCatMaxPopup, MaxUpgradeButtonPressed, Hide)
};
