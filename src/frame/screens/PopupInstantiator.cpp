/*
 * Keeps only the flag; both methods ignore their arguments, and Show always succeeds here.
 */
#include "frame/screens/PopupInstantiator.h"

LISTED(PopupInstantiator)

bool PopupInstantiator::Show(const std::string&) {
	m_isShowing = true;
	return true;
}

void PopupInstantiator::Hide(bool) { m_isShowing = false; }
