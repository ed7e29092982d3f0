#pragma once

#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Button.h"
#include "frame/screens/Window.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "heroes/CatSettings.h"
#include "heroes/view/StoneCatCard.h"

class UpgradeCatMaxPopup;

// Where one of the player's heroes rises to its next rank, or several ranks at once, for gold and embers. Each hero
// gets a window of its own. Paying takes place when the animation has ended.
class UpgradeCatPopup : public Window {
public:
	// A hero reached a rank: once for each, also of several at once.
	static inline Event<CatSettings::Rank> OnCatEvolved;
	// Whether the hero has evolved.
	Event<bool> OnPopupClosed;

	using Window::Show;
	void Show(int id);

	void upgradeButtonPressed();
	void maxUpgradeButtonPressed();
	void CloseButtonPressed();
	// To a higher rank than the next one, for the price of all.
	void upgradeFromMaxPopup(int maxGoldCost, int maxSoulCost, Ref<CatType> maxType);

	// What the animation calls: light takes the hero and lets it go as somebody else; then it is paid for.
	void lightUp();
	void acceptButtonPressed();

private:
	void showCat(Ref<StoneCatCard> card, Ref<CatType> type);
	void setInfoForEvolve(CatSettings::Rank rank);
	void setParticleColors(CatSettings::Grade grade);
	void setCatsMaterial(Ref<Material> material);
	bool canBuy() const { return enoughSouls() && enoughGold(); }
	bool enoughSouls() const;
	bool enoughGold() const;

	void UpgradeCat();
	Task glow();
	Task shine(float from, float to, double duration);
	Task upgradeSoon();
	void rise(CatData& cat) const;
	void payMaterials() const;
	void close(bool upgraded);

	Ref<Button> upgradeButton;
	Ref<Object> upgradeMaxButton;
	Lazy<UpgradeCatMaxPopup> m_upgradeCatMaxPopup;
	Ref<Label> unlockText, rankText, nextText, m_goldText, matCostText;
	Ref<Image> matImg;
	Ref<StoneCatCard> currentCat, evolvedCat;
	Ref<ErrorTooltip> m_errorTooltip;
	Ref<Animator> m_animator;
	Ref<Material> evolveMat;
	std::vector<Ref<ParticleSystem>> m_evolveParticles;
	std::vector<Color> m_evolveColors; // by grade
	Ref<Sound> acceptSound, clickSound, declineSound;

	int catID = -1;
	Ref<CatType> evoType; // what the hero is about to become
	int goldCost = 0, soulCost = 0;
	bool m_isEvolving = false;

	FIELDS(UpgradeCatPopup, upgradeButton, upgradeMaxButton, m_upgradeCatMaxPopup, unlockText, rankText, nextText,
	       m_goldText, matCostText, matImg, currentCat, evolvedCat, m_errorTooltip, m_animator, evolveMat,
	       m_evolveParticles, m_evolveColors, acceptSound, clickSound, declineSound)
	OPERATIONS(UpgradeCatPopup, upgradeButtonPressed, maxUpgradeButtonPressed, CloseButtonPressed, lightUp,
	           acceptButtonPressed)
};
