#include "app/startup/IssuesPopup.h"

LISTED(IssuesPopup)

void IssuesPopup::Show() {
	Window::Show();
	m_punchTween->Play();
}
