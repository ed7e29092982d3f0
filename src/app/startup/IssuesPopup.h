#pragma once

#include "frame/screens/Window.h"
#include "frame/tweens/Tween.h"

// Helps when the game doesn't start as it should.
class IssuesPopup : public Window {
public:
	void Show() override;
	void OpenSupportPage();

private:
	Ref<Tween> m_punchTween;
	Ref<Object> m_supportButton, m_closeButton; // the first only where there is a page to ask for help

	FIELDS(IssuesPopup, m_punchTween, m_supportButton, m_closeButton)
	OPERATIONS(IssuesPopup, OpenSupportPage)
};
