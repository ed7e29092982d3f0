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
void leaveForShop(TabType tab, bool hasResources) {
	SceneMessenger& messenger = SceneMessenger::instance();
	messenger.m_tabToShow = tab;
	messenger.m_hasResources = hasResources;
	messenger.m_sceneBeforeShop = Scenes::activeName();
	ZevUtil::LoadScene("Game");
}
} // namespace

void CurrencyDisplay::created() {
	ScreenStack::instance().OnChanged.add(this, &CurrencyDisplay::followStack);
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
	if (StateManager::instance().getState() != StateEnum::Shop) ScreenStack::instance().closeAll();
	GoToShop(tab);
}

void CurrencyDisplay::GoToShop(TabType tab, bool hasResources) {
	if (Scenes::activeName() == "Game") return OnShopWanted(tab, hasResources);
	LeaveShowroomPopup::askBefore("showroom_leave_shop", [tab, hasResources] { leaveForShop(tab, hasResources); });
}
