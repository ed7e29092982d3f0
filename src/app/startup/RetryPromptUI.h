#pragma once

#include "engine/interface/Label.h"
#include "engine/scene/Persistent.h"
#include "frame/screens/Window.h"

// Asks the player to go on or to give up, such as when something could not be loaded.
class RetryPromptUI : public Persistent<RetryPromptUI> {
public:
	void ShowRetryDialog(const std::string& text, const std::string& yes, Action<bool> onResult = {});
	Task WaitForUserRetryDecision();
	// The last answer.
	bool UserConfirmedRetry() const { return respondConfirmed; }

private:
	void respond(bool confirmed);

	Ref<Window> m_popup;
	Ref<Label> tmptext, yesText;
	Action<bool> m_onResult;
	bool userResponded = false, respondConfirmed = false;

	FIELDS(RetryPromptUI, m_popup, tmptext, yesText)
	OPERATIONS(RetryPromptUI, respond)
};
