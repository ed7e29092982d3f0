/*
 * Keeps the currency bar with the window that hosts it, and leads taps to the shop. Each change of
 * the screen stack moves the bar or hides it. A tap first closes windows and then asks for the
 * shop; outside the "Game" scene the wish is left with SceneMessenger before that scene is loaded.
 */
#include "rewards/CurrencyDisplay.h"

#include "avatar/showroom/LeaveShowroomPopup.h"
#include "core/ZevUtil.h"
#include "core/scenes/SceneMessenger.h"
#include "engine/interface/Canvas.h"
#include "engine/scene/Scenes.h"
#include "frame/StateManager.h"
#include "frame/screens/ScreenStack.h"

LISTED(CurrencyDisplay)

namespace {
// A shop that is open stays so.
void closeWindowsBeforeShop() {
	const ScreenStack& stack = ScreenStack::instance();
	while (!stack.isBaseOnTop() && StateManager::instance().getState() != StateEnum::Shop) {
		const Ref<Window> front = stack.top();
		front->Hide();
		// Without this a window that stays on top after Hide would keep the loop going forever.
		if (stack.top() == front) return; // it has its reasons
	}
}

void leaveForShop(TabType tab, bool hasResources) {
	SceneMessenger& messenger = SceneMessenger::instance();
	messenger.m_tabToShow = tab;
	messenger.m_hasResources = hasResources;
	ZevUtil::LoadScene("Game");
}
} // namespace

void CurrencyDisplay::created() {
	ScreenStack::instance().OnChanged.add(this, &CurrencyDisplay::followStack);
	// Sets the bar right at once, without waiting for the first change.
	followStack();
}

void CurrencyDisplay::followStack() {
	const Ref<Window> host = ScreenStack::instance().currencyBarHost();
	m_parent->setActive(bool(host));
	if (!host) return;
	find<Canvas>()->setSortingLayer(host->sortingLayer());
	find<Canvas>()->setOrder(host->order() + 1);
}

void CurrencyDisplay::Click(TabType tab) {
	closeWindowsBeforeShop();
	GoToShop(tab);
}

void CurrencyDisplay::GoToShop(TabType tab, bool hasResources) {
	if (Scenes::activeName() == "Game") return OnShopWanted(tab, hasResources);
	LeaveShowroomPopup::askBefore("showroom_leave_shop", [tab, hasResources] { leaveForShop(tab, hasResources); });
}
