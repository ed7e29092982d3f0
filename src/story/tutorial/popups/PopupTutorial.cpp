/*
 * Pages through a tutorial window and pays its rewards on closing. Show resets to the first page,
 * ArrowButton moves within the range, and UpdatePage brings the buttons, counter and pages into
 * line with m_currentIndex. The claim button appears only on the last page.
 */
#include "story/tutorial/popups/PopupTutorial.h"

#include "core/rewards/RewardManager.h"
#include "core/texts/ReadXML.h"
#include "frame/sound/SoundManager.h"

LISTED(PopupTutorial)

void PopupTutorial::Show(Action<> hideCallback) {
	Window::Show();
	m_hideCallback = hideCallback;
	m_confirmButtonText->setText(
	    ReadXML::getString(ReadXML::Game, m_rewards.empty() ? "button_confirm" : "button_claim"));
	m_currentIndex = 0;
	UpdatePage();
}

// However it is closed, it counts as read and pays.
void PopupTutorial::Hide() {
	// A second call must stop here, or the rewards would be given twice.
	if (!isOpen()) return;
	for (const Reward& reward : m_rewards) RewardManager::giveReward(reward);
	Window::Hide();
	// The member is emptied before the call, so a callback that shows this window again can store
	// a new one.
	std::exchange(m_hideCallback, {})();
}

void PopupTutorial::ArrowButton(bool add) {
	const int page = m_currentIndex + (add ? 1 : -1);
	if (page < 0 || page >= pageCount()) return;
	m_currentIndex = page;
	UpdatePage();
	SoundManager::instance().Play(m_clickSound);
}

void PopupTutorial::UpdatePage() {
	const bool isLast = m_currentIndex >= pageCount() - 1;
	m_leftArrowButton->setInteractable(m_currentIndex > 0);
	m_rightArrowButton->setInteractable(!isLast);
	m_claimButton->object()->setActive(isLast);
	m_indexText->setText(joined(m_currentIndex + 1, "/", pageCount()));
	for (int page = 0; page < pageCount(); ++page)
		m_tutorialStepsParent->child(page)->setActive(page == m_currentIndex);
}
