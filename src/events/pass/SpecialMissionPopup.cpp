/*
 * Shows the live event's pass and lets the player claim its steps. Show lays out the marks once,
 * and updateUI then redraws everything that can change, also whenever the screen stack does. A
 * claim runs through PassTrack, then the next missions are made, and a coroutine presents the
 * rewards while the page is already up to date. Nothing of the pass's progress is held here: it is
 * read afresh from the saved manager.
 */
#include "events/pass/SpecialMissionPopup.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "events/pass/SpecialMissionDisplay.h"
#include "events/pass/SpecialMissionManagerIngame.h"
#include "frame/display/ColorManager.h"
#include "frame/screens/ScreenStack.h"
#include "frame/sound/SoundManager.h"
#include "frame/widgets/WhileShown.h"
#include "rewards/FlyingReward.h"
#include "rewards/RoomQuestion.h"
#include "shop/ShopDatabase.h"
#include "shop/purchase/PopupDisplayCase.h"
#include "story/dialog/DialogControl.h"

LISTED(SpecialMissionPopup)

namespace {
const SpecialMissionManager& savedPass() { return Player::instance().specialMissionManager; }

SeasonPrize shownPrize(const TutorialMission& mission, bool isClaimed) {
	const SeasonPrize prize = SeasonPrize::of(mission);
	return isClaimed ? prize : prize.asItComes();
}
} // namespace

void SpecialMissionPopup::Show() {
	const auto* group = SpecialMissionSettings::instance().currentGroup();
	if (!group) return Hide();
	Menu::Show();
	// Made now and not at the next tick, so that the rows already show any amount carried over.
	SpecialMissionManagerIngame::instance().addMissions();
	setUpTrack(*group);
	updateUI();
	// Shops open over this page. They sell the premium pass, and much that its missions count.
	WhileShown::listen(page(), ScreenStack::instance().OnChanged, this, &SpecialMissionPopup::updateUI);
	tellIfComplete();
}

// A step without a free reward has no mark in either row.
void SpecialMissionPopup::setUpTrack(const SpecialMissionSettings::SpecialMissionGroup& group) {
	m_stepCount = group.stepCount();
	m_markedSteps.clear();
	std::vector<ProgressMarkInfo> marks, premiumMarks;
	for (int place = 0; place < m_stepCount; ++place) {
		const SpecialMissionSettings::MissionPool& step = group.missionPools[place];
		// Steps before the current index are the claimed ones. Each step needs at least one
		// mission, since at(0) throws on an empty list.
		const SeasonPrize free = shownPrize(step.missions.at(0), place < savedPass().getCurrentMaxIndex());
		if (free.isNothing()) continue;
		// A mark stands at the end of its step: of four steps, the first is at 0.25 and the last
		// at 1.
		const float progress = static_cast<float>(place + 1) / static_cast<float>(m_stepCount);
		m_markedSteps.push_back(place);
		marks.push_back(free.markAt(progress));
		if (const auto* premium = step.premiumMission()) {
			// m_claimedPremiumIndex is compared with the premium marks made so far and not with
			// the step's place. If only steps 0 and 2 have a premium reward, an index of 1 means
			// that step 0's is claimed.
			const bool isClaimed = std::ssize(premiumMarks) < savedPass().m_claimedPremiumIndex;
			premiumMarks.push_back(shownPrize(*premium, isClaimed).markAt(progress));
		}
	}
	m_progressBar->SetMarksAndObjects(marks, premiumMarks);
}

void SpecialMissionPopup::updateUI() {
	updateBar();
	updatePremium();
	updateStep();
	m_claimButton->setInteractable(PassTrack().canClaim());
}

void SpecialMissionPopup::updateBar() {
	const SpecialMissionManager& pass = savedPass();
	const auto steps = static_cast<float>(m_stepCount);
	m_progressBar->UpdateBar(static_cast<float>(pass.getCurrentMaxIndex()), steps, true);
	m_progressBar->UpdatePremiumMarkers(static_cast<float>(pass.m_claimedPremiumIndex), steps, pass.ActivePremium());
	// Mark i needn't belong to step i, so its step is looked up. With marks for steps 0, 2 and 3
	// and a current index of 2, only the first mark is claimed.
	for (std::size_t i = 0; i < m_markedSteps.size(); ++i)
		m_progressBar->progressMarks()[i]->SetClaimed(m_markedSteps[i] < pass.getCurrentMaxIndex());
	int place = 0;
	for (const Ref<ProgressMark>& mark : m_progressBar->premiumProgressMarks())
		mark->SetClaimed(place++ < pass.m_claimedPremiumIndex);
}

void SpecialMissionPopup::updatePremium() {
	const SpecialMissionManager& pass = savedPass();
	// There are three cases: for sale, active, or neither. The last is a player who may not take
	// part and has no premium, who sees no button and an empty description.
	const bool isForSale = !pass.ActivePremium() && !pass.m_completedEvent;
	const char* description = isForSale ? "menu_goldpass_inactive" : "menu_goldpass_active";
	m_premiumPassDescription->setText(isForSale || pass.ActivePremium() ? ReadXML::getString(ReadXML::Game, description)
	                                                                    : "");
	m_premiumPassButton->setActive(isForSale);
	m_premiumMark->setActive(pass.ActivePremium());
	const Ref<ShopItem> item = ShopDatabase::GetItemByID(PremiumShopItemID);
	m_premiumPassButtonText->setText(item ? joined(static_cast<int>(item->price)) : "");
	ColorManager::showPrice(*m_premiumPassButtonText, item && item->canAfford());
}

void SpecialMissionPopup::updateStep() {
	const auto* step = PassTrack().step();
	m_completeNote->setActive(!step);
	m_missionName->object()->setActive(step);
	if (!step) return m_missionDisplays->clear();
	std::string title = ReadXML::getString(ReadXML::Game, step->missionName);
	constexpr std::string_view amount = " [VAL]";
	// Cuts the placeholder together with the space before it, so "Win [VAL] fights" becomes "Win
	// fights".
	if (const std::size_t place = title.find(amount); place != title.npos) title.erase(place, amount.size());
	m_missionName->setText(title);
	m_missionDisplays->show<SpecialMissionDisplay>(step->missions, &SpecialMissionDisplay::UpdateMission);
}

// Listeners can hear this more than once: at the last claim, and again when the page is opened
// with no step left.
void SpecialMissionPopup::tellIfComplete() {
	if (!PassTrack().step()) OnGroupComplete();
}

// All is given and saved before anything is shown of it.
void SpecialMissionPopup::claimButton() {
	// Room is asked for before anything is claimed, so a refusal leaves the step as it was.
	if (!PassTrack().canClaim() || !m_roomQuestion->mayTake(PassTrack().nextFreeRewards())) return;
	const PassTrack::Claim claim = PassTrack().claim();
	SpecialMissionManagerIngame::instance().addMissions();
	SoundManager::instance().Play(m_claimSound);
	start(Present(claim));
	updateUI();
	tellIfComplete();
}

// The claim is taken by value, because the coroutine goes on after claimButton has returned and
// its local is gone.
Task SpecialMissionPopup::Present(PassTrack::Claim claim) {
	claim.free.present(*m_flyingReward);
	if (claim.dialog) lazy<DialogControl>()->PlayDialog(claim.dialog, true, false);
	if (!claim.free.isNothing()) co_await seconds(0.25);
	// Waits until nothing covers this window, such as a dialog, so that the premium reward is seen
	// to arrive.
	co_await until([this] { return object()->findAbove<Window>()->isOnTop(); });
	claim.premium.present(*m_flyingPremiumReward);
}

void SpecialMissionPopup::BuyButtonClicked() {
	const Ref<ShopItem> item = ShopDatabase::GetItemByID(PremiumShopItemID);
	if (!item) return;
	SoundManager::instance().Play(m_clickSound);
	lazy<PopupDisplayCase>()->Show(item);
	// The condition is asked afresh each time and turns false when the event ends.
	lazy<PopupDisplayCase>()->sellWhile([] { return bool(SpecialMissionSettings::instance().currentGroup()); });
}
