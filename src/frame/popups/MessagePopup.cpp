/*
 * Opens the window as usual and then puts the message into it.
 */
#include "frame/popups/MessagePopup.h"

LISTED(MessagePopup)

void MessagePopup::Show(const std::string& message) {
	Show();
	m_text->setText(message);
}
