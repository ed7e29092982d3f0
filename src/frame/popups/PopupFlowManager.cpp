/*
 * Runs a queue of start popups whose order is m_popupFlowData. Participants fill in their
 * showAction through AddListener, and once the hall is in view NextPopup calls them one by one.
 * Each turn ends when the participant calls NextPopup again, so m_index is always the entry whose
 * turn it is, or -1 before the first.
 */
#include "frame/popups/PopupFlowManager.h"

#include "core/Player.h"
#include "core/save/SavedGame.h"
#include "core/settings/GarrisonSettings.h"
#include "frame/screens/ScreenStack.h"

LISTED(PopupFlowManager)

void PopupFlowManager::AddListener(std::string_view type, Action<> showAction) {
	const auto entry = std::ranges::find(m_popupFlowData, type, &PopupFlowData::typeID);
	// A type that isn't in the scene's list is ignored, so subscribing alone gives nobody a turn.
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

// The last lesson's reward is seen to its end. Gifts go to the garrison that the player has chosen.
Task PopupFlowManager::WaitForHall() {
	co_await until([] { return ScreenStack::instance().isBaseOnTop() && !SavedGame::isChoiceDue(); });
	// A queue that has begun already isn't moved on by a second wait.
	if (m_index < 0) NextPopup(false);
}

void PopupFlowManager::NextPopup(bool showedLastPopup) {
	// Only the first turn looks at the flag, which lies with the player and so outlasts the scene.
	// When it is set already, m_index stays at -1 and this queue doesn't begin.
	if (m_index < 0 && std::exchange(Player::instance().m_shownStartPopups, true)) return;
	m_hasShownPopup |= showedLastPopup;
	const int count = static_cast<int>(m_popupFlowData.size());
	// The first test stops m_index at the end: with 3 entries it goes from 2 to 3, and later calls
	// leave it there.
	while (m_index < count && ++m_index < count) {
		const PopupFlowData& next = m_popupFlowData[m_index];
		// Returning at once matters, because a participant with nothing to show calls NextPopup
		// from within its showAction and has then moved m_index on.
		if (next.showAction && !(next.noPopupsBefore && m_hasShownPopup)) return next.showAction();
	}
}

Task PopupFlowManager::WaitForReturn() {
	co_await until([] { return ScreenStack::instance().isBaseOnTop(); });
	NextPopup(true);
}
