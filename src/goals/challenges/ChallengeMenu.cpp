/*
 * Shows the trade-up of the chosen tab and takes it through its states by starting, speeding up
 * and claiming. The taps act on a TradeUp made afresh from m_currentChallengeType, and UpdateUI()
 * then reads the state back and picks the button to match. UpdateUI() also runs on the timer's
 * tick, so a finished brew or a new turn appears without a tap. m_currentFormula remembers what is
 * on show, and must be set before showButton() or a tap uses it.
 */
#include "goals/challenges/ChallengeMenu.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/SecondTap.h"
#include "frame/widgets/WhileShown.h"
#include "goals/daily/DailyEventsMenu.h"
#include "hall/alchemy/widgets/AlchemyCatSelectPopup.h"
#include "hall/alchemy/widgets/AlchemyCraftingButton.h"
#include "hall/alchemy/widgets/FormulaPrefab.h"
#include "hall/alchemy/widgets/InstantCrafting.h"
#include "hall/showcase/CatBoxCatGenerator.h"
#include "heroes/definitions/CatType.h"
#include "heroes/roster/BuyIceboxLimitPopup.h"
#include "rewards/FlyingReward.h"
#include "shop/purchase/PopupPurchaseCompleteCatOutfit.h"

LISTED(TradeUpFeature)
LISTED(ChallengeMenu)

namespace {
// True when the reward itself is a hero. A formula can also have an m_catType to show while it
// gives something else, such as an outfit.
bool bringsHero(const ChallengeFormula& formula) { return formula.m_reward.Type == RewardEnum::SpecialCat; }

// The tab's index is cast to the type, so the tabs and m_tabNotifs must keep the order of
// TradeUp::Type.
bool isReadyAt(std::size_t tab) { return TradeUp(static_cast<TradeUp::Type>(tab)).state() == TradeUp::State::Ready; }
} // namespace

void TradeUpFeature::started() { Player::bind(this, &TradeUpFeature::bindToPlayer); }

void ChallengeMenu::created() {
	m_tabs->OnTabShown.add(this, &ChallengeMenu::ChangeChallengeGroup);
	m_craftButton->Initialize({this, &ChallengeMenu::StartCraftingButton}, {this, &ChallengeMenu::SpeedUpButton},
	                          {this, &ChallengeMenu::ClaimButton});
}

void ChallengeMenu::Show() {
	Menu::Show();
	WhileShown::listen(page(), ExternalTimer::OnTimerTick, this, &ChallengeMenu::UpdateUI);
	// The page is filled through OnTabShown, which leads to ChangeChallengeGroup() and UpdateUI().
	m_tabs->ShowTab(static_cast<int>(m_currentChallengeType));
}

void ChallengeMenu::ChangeChallengeGroup(int group) {
	m_currentChallengeType = static_cast<TradeUp::Type>(group);
	UpdateUI();
}

// Showing.

void ChallengeMenu::UpdateUI() {
	// Compares addresses, so formula() has to refer to the same lasting object for as long as the
	// offer stands. Rebuilding only on a change keeps a tick from disarming the second tap, hiding
	// an error or building the figure again.
	if (m_currentFormula != &tradeUp().formula()) showFormula(tradeUp().formula());
	m_formulaPrefab->checkFormulaCost(tradeUp().state() != TradeUp::State::Offered);
	showButton();
	for (std::size_t tab = 0; tab < m_tabNotifs.size(); ++tab) m_tabNotifs[tab]->setActive(isReadyAt(tab));

	const bool isInTheKettle =
	    tradeUp().state() == TradeUp::State::Brewing || tradeUp().state() == TradeUp::State::Ready;
	m_durationText->object()->parent()->setActive(!isInTheKettle); // the button counts down then
	m_timerText->object()->setActive(!isInTheKettle);
	m_timerText->countTo(ChallengeSettings::NextChallengeTime(m_currentChallengeType));
}

void ChallengeMenu::showFormula(const ChallengeFormula& formula) {
	m_currentFormula = &formula;
	m_secondTap->disarm();
	m_errorTooltip->hideError();
	m_formulaPrefab->init(formula);
	const bool isPermanent = formula.m_challengeRewardType == ChallengeRewardType::Permanent;
	m_descriptionText->setText(
	    ReadXML::getString(ReadXML::Game, isPermanent ? formula.m_description : "menu_challenges_consumableRewDesc2"));
	m_durationText->setText(ZevUtil::displayTimespan(TimeSpan::fromMinutes(formula.m_createDuration), true));

	const bool hasHero = !formula.m_catType.empty();
	m_catHolder->destroyCurrent();
	m_catNameText->object()->setActive(hasHero);
	m_rankNote->setActive(bringsHero(formula));
	m_displayImage->object()->setActive(!hasHero);
	if (hasHero) return showHero(formula);
	m_displayImage->setSprite(formula.m_displayImage);
	m_displayImageAmount->setText(ZevUtil::displayNumber(static_cast<int>(formula.m_reward.amount)));
}

// In the look that is the reward, or else at the highest rank.
void ChallengeMenu::showHero(const ChallengeFormula& formula) {
	const std::string hero = ZevUtil::getStartString(formula.m_catType);
	// The holder's catType is set first, as createCat() is given no type.
	m_catHolder->catType = formula.m_reward.Type == RewardEnum::CatOutfit ? formula.m_reward.extra : hero + "_epic";
	m_catHolder->createCat();
	m_formulaPrefab->showPortrait(m_catHolder->catType);
	m_catNameText->setText(CatType::titleOf(hero));
}

void ChallengeMenu::showButton() {
	switch (tradeUp().state()) {
	case TradeUp::State::Offered:
		return m_craftButton->ShowCraft(*m_currentFormula, ZevUtil::CanCraftAlchemyFormula(m_currentFormula->m_mats));
	case TradeUp::State::Brewing:
		return m_craftButton->ShowSpeedUp(tradeUp().finishTime() - ZevrinTimeWrapper::Now());
	case TradeUp::State::Ready:
		return m_craftButton->ShowClaim();
	case TradeUp::State::Earned:
		return m_craftButton->ShowBusy("menu_shop_purchased");
	}
}

void ChallengeMenu::showError(const std::string& textId) {
	m_errorTooltip->hideError();
	m_errorTooltip->showError(ReadXML::getString(ReadXML::Game, textId));
}

// Brewing.

void ChallengeMenu::StartCraftingButton() {
	// The pointer is copied because m_currentFormula may change on a tick while the player picks
	// heroes; the callback then still hands over the formula that was tapped.
	const ChallengeFormula* formula = m_currentFormula;
	// Room is asked about first, then materials, so that the popup for choosing heroes opens only
	// once both are there.
	if (bringsHero(*formula) && BuyIceboxLimitPopup::ShowWhenFull(formula->heroCount())) return;
	if (!ZevUtil::CanCraftAlchemyFormula(formula->m_mats)) return showError("tooltip_errorresources");
	if (formula->heroCount() > 0) {
		const auto chosen = [this, formula](const std::vector<int>& heroIds) { StartCrafting(*formula, heroIds); };
		return lazy<AlchemyCatSelectPopup>()->Show(*formula, {this, chosen});
	}
	// With no heroes to pick there is no popup in which to think again, so the tap itself must be
	// confirmed.
	if (m_secondTap->confirms(formula->m_challengeId)) StartCrafting(*formula, {});
}

// The turn may have ended while the player was choosing.
void ChallengeMenu::StartCrafting(const ChallengeFormula& formula, const std::vector<int>& heroIds) {
	const bool hasStarted = tradeUp().start(formula, heroIds);
	// Comes before the error, since a new formula makes showFormula() hide the tooltip, and the
	// message would be gone at once.
	UpdateUI();
	hasStarted ? SoundManager::instance().Play(m_craftSound) : showError("menu_challenges_over");
}

void ChallengeMenu::SpeedUpButton() {
	lazy<InstantCrafting>()->Show(*m_currentFormula, tradeUp().finishTime(),
	                              {this, [] { lazy<DailyEventsMenu>()->Hide(); }},
	                              {this, &ChallengeMenu::onInstantCraftingSpeedUp});
}

void ChallengeMenu::onInstantCraftingSpeedUp() {
	tradeUp().finishNow();
	UpdateUI();
}

void ChallengeMenu::ClaimButton() {
	TradeUp current = tradeUp();
	// Taken before claim(), so that what is shown below belongs to the brew that was claimed.
	const ChallengeFormula& formula = current.formula();
	if (bringsHero(formula) && BuyIceboxLimitPopup::ShowWhenFull()) return;
	// A failed claim shows no reward and only brings the page up to date.
	if (!current.claim()) return UpdateUI();

	if (formula.m_reward.Type == RewardEnum::CatOutfit) {
		lazy<PopupPurchaseCompleteCatOutfit>().another()->Show(formula.m_reward.extra);
	} else if (!bringsHero(formula)) {
		m_flyingReward->Show(formula.m_rewardImage, static_cast<int>(formula.m_reward.amount));
		SoundManager::instance().Play(m_claimSound);
	}
	UpdateUI();
	lazy<DailyEventsMenu>()->TimerTick();
}
