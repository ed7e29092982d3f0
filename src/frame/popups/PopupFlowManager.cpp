#include "frame/popups/PopupFlowManager.h"

#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "frame/popups/PlayerRests.h"

LISTED(PopupFlowManager)

void PopupFlowManager::AddListener(std::string_view type, Action<> showAction) {
	const auto entry = std::ranges::find(m_popupFlowData, type, &PopupFlowData::typeID);
	if (entry != m_popupFlowData.end()) entry->showAction = showAction;
}

void PopupFlowManager::started() {
	Player::bind(this, &PopupFlowManager::bindToPlayer);
	if (Player::instance().tutManager.m_isTutorial) return;
	if (!GarrisonSettings::platformSettings().m_enableDebugFlowPopups) return;
	for (const PopupFlowData& entry : m_popupFlowData) entry.showAction();
}

void PopupFlowManager::bindToPlayer() {
	TutorialManager& tutorial = Player::instance().tutManager;
	if (tutorial.m_isTutorial) return tutorial.OnTutorialComplete.add(this, &PopupFlowManager::FirstPopup);
	FirstPopup();
}

void PopupFlowManager::FirstPopup() {
	if (m_index >= 0) return;
	if (!Player::instance().m_shownStartPopups) {
		s_lastIndex = -1;
		s_hasShownPopup = false;
	}
	m_index = s_lastIndex; // the last scene has ended before the next one's turn
	m_index < 0 ? NextPopup(false) : NextPopupAfter({});
}

void PopupFlowManager::NextPopup(bool showedLastPopup) {
	if (m_index < 0 && std::exchange(Player::instance().m_shownStartPopups, true)) return;
	s_hasShownPopup |= showedLastPopup;
	s_lastIndex = -1;
	const int count = static_cast<int>(m_popupFlowData.size());
	while (m_index < count && ++m_index < count) {
		const PopupFlowData& next = m_popupFlowData[m_index];
		if (next.showAction && !(next.noPopupsBefore && s_hasShownPopup)) return next.showAction();
	}
}

void PopupFlowManager::beginAnew() {
	s_lastIndex = m_index;
	s_hasShownPopup = false;
}

// Whatever the window has led to, such as a shop or a hero's box, is seen to its end as well. Who then goes on at once
// has something to do, and the next one can wait.
Task PopupFlowManager::WaitFor(Ref<Window> window) {
	s_lastIndex = m_index;
	s_hasShownPopup |= bool(window);
	co_await until([window] { return !window || !window->isOpen(); });
	co_await until(&playerRests);
	NextPopup(false);
}
