/*
 * Shows the popup with a tween and keeps BackButton's main menu flag false until Hide.
 */
#include "frame/startup/IssuesPopup.h"

#include "frame/menus/BackButton.h"

LISTED(IssuesPopup)

void IssuesPopup::Show() {
	object()->setActive(true);
	m_punchTween->Play();
	BackButton::setMainMenuBool(false);
}

void IssuesPopup::Hide() {
	object()->setActive(false);
	BackButton::setMainMenuBool(true);
}
