#include "frame/startup/IssuesPopup.h"

LISTED(IssuesPopup)

void IssuesPopup::Show() {
	object()->setActive(true);
	m_punchTween->Play();
}
