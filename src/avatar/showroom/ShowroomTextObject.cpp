/*
 * Shows the player's words on a label, or a sample if they are blank.
 */
#include "avatar/showroom/ShowroomTextObject.h"

#include "core/texts/ReadXML.h"

LISTED(ShowroomTextObject)

void ShowroomTextObject::setText(const std::string& text) {
	m_text = text;
	// Spaces alone count as blank, yet m_text keeps them.
	m_label->setText(text.find_first_not_of(' ') == text.npos ? ReadXML::getString(m_sample) : text);
}
