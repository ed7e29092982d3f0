/*
 * Fills the missions tab or the shop tab, whichever is open, from HonorBatch, HonorSettings and
 * the player's data. A shown tab and a new batch both lead to refresh, which draws the open tab
 * anew. A delivery goes to showProgress instead, which renews just the amount and the bar and
 * leaves the cards alone.
 */
#include "goals/honor/HonorMenu.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "frame/bars/MarkedProgressBar.h"
#include "frame/widgets/CountdownLabel.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "goals/honor/HonorBatch.h"
#include "goals/honor/HonorMissionDisplay.h"
#include "goals/honor/HonorSettings.h"
#include "shop/purchase/PopupDisplayCase.h"
#include "shop/screen/DisplayCase.h"

LISTED(HonorMenu)

void HonorMenu::created() { m_tabs->OnTabShown.add(this, &HonorMenu::tabShown); }

void HonorMenu::Show(bool showTab) {
	// The batch is brought up to date before the tab is drawn, so that the page doesn't open on
	// missions that are about to be replaced.
	HonorBatch::CheckReset();
	MenuPanel::Show(false);
	WhileShown::listen(object(), HonorBatch::OnReset, this, &HonorMenu::refresh);
	// A negative index, when no tab is current, becomes the first tab.
	if (showTab) m_tabs->ShowTab(std::max(m_tabs->currentTab(), 0));
}

void HonorMenu::tabShown(int) { refresh(); }

void HonorMenu::refresh() {
	m_tabs->currentTab() == 0 ? SetupMissions() : SetupShop();
	m_honorAmountText->setText(ZevUtil::displayNumber(Player::instance().garrison.Honor()));
	// The exchange clears the flag and tells whether it was set, so that only the first refresh
	// after a new batch saves.
	if (std::exchange(Player::instance().m_honorMissionHasReset, false)) Player::Save(false);
}

void HonorMenu::SetupMissions() {
	m_missionHolder->show<HonorMissionDisplay>(HonorBatch::missions(), &HonorMissionDisplay::SetupDisplay);
	// The cards exist only once show has filled the holder, so the listening has to follow it.
	for (const auto& card : m_missionHolder->rows<HonorMissionDisplay>())
		WhileShown::listen(object(), card->OnDelivered, this, &HonorMenu::showProgress);
	m_timeResetText->countTo(Player::instance().m_nextHonorMissionReset);
	SetupMissionBar();
	showProgress();
}

void HonorMenu::SetupMissionBar() {
	const HonorSettings& settings = HonorSettings::instance();
	std::vector<ProgressMarkInfo> marks;
	for (std::size_t i = 0; i < settings.m_bonusThresholds.size(); ++i) {
		// A mark stands at its share of the last threshold, which must be the highest and not
		// zero. Thresholds of 2, 4 and 8 give 0.25, 0.5 and 1; without the cast, whole-number
		// division would turn the first two into 0.
		const float place = static_cast<float>(settings.m_bonusThresholds[i]) / settings.m_bonusThresholds.back();
		marks.push_back({place, m_honorIcon, joined("x", settings.m_bonusRewardsAmount.at(i)), {}});
	}
	m_missionProgressBar->SetMarksAndObjects(marks);
}

void HonorMenu::showProgress() {
	// A delivery comes here without passing through refresh, so the amount has to be set here as
	// well.
	m_honorAmountText->setText(ZevUtil::displayNumber(Player::instance().garrison.Honor()));
	m_missionProgressBar->UpdateBar(static_cast<float>(HonorBatch::completedCount()),
	                                static_cast<float>(HonorBatch::missions().size()), false);
}

void HonorMenu::SetupShop() {
	m_displayCaseHolder->show<DisplayCase>(HonorSettings::instance().shopItems(), &DisplayCase::SetShopItem,
	                                       {this, &HonorMenu::OnDisplayCaseClicked});
}

// An event's goods go with it, also from a shelf that the player is looking at.
void HonorMenu::OnDisplayCaseClicked(Ref<ShopItem> item) {
	// The offer is looked up anew at each call, now and later for the popup. The item is captured
	// by value because the popup keeps the test beyond this method.
	const auto isOnOffer = [item] { return std::ranges::count(HonorSettings::instance().shopItems(), item) > 0; };
	if (!isOnOffer()) return SetupShop();
	lazy<PopupDisplayCase>()->Show(item, {this, &HonorMenu::refresh});
	lazy<PopupDisplayCase>()->sellWhile(isOnOffer);
}
