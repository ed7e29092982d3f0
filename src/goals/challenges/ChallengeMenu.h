#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/menus/Menu.h"
#include "frame/sound/Sound.h"
#include "goals/challenges/TradeUp.h"
#include "goals/daily/DailyFeature.h"

class AlchemyCraftingButton;
class CatBoxCatGenerator;
class CountdownLabel;
class ErrorTooltip;
class FlyingReward;
class FormulaPrefab;
class MenuTabManager;
class SecondTap;

// Marks the trade-ups' tab while a brew is ready.
class TradeUpFeature : public DailyFeature {
public:
	bool hasSomethingWaiting() const override { return TradeUp::AnyChallengeFinished(); }

private:
	void started() override;
	void bindToPlayer() { TradeUp::adoptOldTradeUp(); }

	FIELDS(TradeUpFeature)
};

// The page of the trade-ups, with a tab for the day's, the week's and the month's.
class ChallengeMenu : public Menu {
public:
	// Where the player left it.
	void Show() override;

	void StartCraftingButton();
	void SpeedUpButton();
	void ClaimButton();

private:
	void created() override;
	void ChangeChallengeGroup(int group);
	TradeUp tradeUp() const { return TradeUp(m_currentChallengeType); }

	void UpdateUI();
	void showFormula(const ChallengeFormula& formula);
	void showHero(const ChallengeFormula& formula);
	void showButton();

	void StartCrafting(const ChallengeFormula& formula, const std::vector<int>& heroIds);
	void onInstantCraftingSpeedUp();
	void showError(const std::string& textId);

	Ref<MenuTabManager> m_tabs;
	std::vector<Ref<Object>> m_tabNotifs; // in the order of the tabs
	Ref<AlchemyCraftingButton> m_craftButton;
	Ref<FormulaPrefab> m_formulaPrefab;
	Ref<FlyingReward> m_flyingReward;
	Ref<Label> m_descriptionText, m_durationText, m_catNameText, m_displayImageAmount;
	Ref<CountdownLabel> m_timerText;
	Ref<CatBoxCatGenerator> m_catHolder;
	Ref<Object> m_rankNote; // that a hero is shown at the highest rank
	Ref<Image> m_displayImage;
	Ref<ErrorTooltip> m_errorTooltip;
	Ref<SecondTap> m_secondTap;
	Ref<Sound> m_craftSound, m_claimSound;

	TradeUp::Type m_currentChallengeType = TradeUp::Type::Monthly;
	const ChallengeFormula* m_currentFormula = nullptr; // the one that is shown

	FIELDS(ChallengeMenu, m_tabs, m_tabNotifs, m_craftButton, m_formulaPrefab, m_flyingReward, m_descriptionText,
	       m_durationText, m_catNameText, m_displayImageAmount, m_timerText, m_catHolder, m_rankNote, m_displayImage,
	       m_errorTooltip, m_secondTap, m_craftSound, m_claimSound)
};
