/*
 * Queues requests for popup tutorials and opens them in the order asked. The front request stays
 * queued while its popup is open, so a size of one right after a push means that nothing else was
 * showing. Closing a popup leads to OnPopupTutorialComplete, which records and saves the id, runs
 * the caller's callback and moves on to the next request.
 */
#include "story/tutorial/popups/InstantiatorPopupTutorial.h"

#include "core/Player.h"
#include "story/tutorial/popups/PopupTutorial.h"

LISTED(InstantiatorPopupTutorial)

InstantiatorPopupTutorial& InstantiatorPopupTutorial::instance() { return *lazy<InstantiatorPopupTutorial>().get(); }

void InstantiatorPopupTutorial::Show(const std::string& popupId, Action<> hideCallback) {
	if (Player::instance().tutManager.HasCompletedPopupTutorial(popupId)) {
		hideCallback();
		return Log::debug("InstantiatorPopupTutorial.Show(string, System.Action) | Have already completed: ", popupId);
	}
	m_requests.push_back({popupId, hideCallback});
	if (m_requests.size() == 1) showNext();
}

// The same popup may have been asked for twice.
void InstantiatorPopupTutorial::showNext() {
	if (m_requests.empty()) return;
	const std::string& id = m_requests.front().id;
	// An id completed while it waited opens nothing, but its callback still runs and the queue
	// still advances.
	if (Player::instance().tutManager.HasCompletedPopupTutorial(id)) return OnPopupTutorialComplete();
	Lazy<PopupTutorial>(id)->Show({this, &InstantiatorPopupTutorial::OnPopupTutorialComplete});
}

void InstantiatorPopupTutorial::OnPopupTutorialComplete() {
	// Copied, because pop_front destroys the request and both its fields are needed afterwards.
	const Request done = m_requests.front();
	m_requests.pop_front();
	Player::instance().tutManager.AddCompletedPopupTutorial(done.id);
	Player::Save(false);
	const bool othersWait = !m_requests.empty(); // what the callback asks for otherwise opens at once
	done.hideCallback();
	if (othersWait) showNext();
}
