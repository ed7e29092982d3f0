#include "rewards/CurrencyDisplay.h"

#include "core/ZevUtil.h"
#include "core/scenes/SceneMessenger.h"
#include "engine/scene/Scenes.h"

LISTED(CurrencyDisplay)

void CurrencyDisplay::created() {
	if (!instance) instance = this;
}

void CurrencyDisplay::Show(Action<> callback) {
	m_callback = std::move(callback);
	m_parent->setActive(true);
}

void CurrencyDisplay::Hide() {
	m_callback = {};
	m_parent->setActive(false);
}

void CurrencyDisplay::Click(TabType tab) {
	std::exchange(m_callback, {})();
	GoToShop(tab);
}

void CurrencyDisplay::GoToShop(TabType tab, bool hasResources) {
	if (Scenes::activeName() == "Game") return OnShopWanted(tab, hasResources);
	SceneMessenger& messenger = SceneMessenger::instance();
	messenger.m_tabToShow = tab;
	messenger.m_hasResources = hasResources;
	ZevUtil::LoadScene("Game");
}
