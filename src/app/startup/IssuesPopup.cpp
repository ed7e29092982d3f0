#include "app/startup/IssuesPopup.h"

LISTED(IssuesPopup)

void IssuesPopup::Show() {
	HallPopup::Show();
	m_punchTween->Play();
}
