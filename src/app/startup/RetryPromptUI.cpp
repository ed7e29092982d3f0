/*
 * Asks one question at a time. The answer goes to the callback and into the flags, for those who
 * wait with WaitForUserRetryDecision.
 */
#include "app/startup/RetryPromptUI.h"

LISTED(RetryPromptUI)

void RetryPromptUI::ShowRetryDialog(const std::string& text, const std::string& yes, Action<bool> onResult) {
	// Without this a new wait would end at once on the last answer.
	userResponded = respondConfirmed = false;
	m_onResult = std::move(onResult);
	tmptext->setText(text);
	yesText->setText(yes);
	m_popup->Show();
}

Task RetryPromptUI::WaitForUserRetryDecision() {
	co_await until([this] { return userResponded; });
}

void RetryPromptUI::respond(bool confirmed) {
	m_popup->Hide();
	respondConfirmed = confirmed;
	userResponded = true;
	// The member is emptied before the call, so the callback may ask the next question and keep
	// its own callback there.
	std::exchange(m_onResult, {})(confirmed);
}
