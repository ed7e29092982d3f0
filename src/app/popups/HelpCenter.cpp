/*
 * Puts the caller's headline and text into the help window.
 */
#include "app/popups/HelpCenter.h"

#include "core/texts/ReadXML.h"
#include "engine/interface/ScrollView.h"

LISTED(HelpCenter)
LISTED(HelpCenterCaller)

void HelpCenter::Show(const TextId& headline, const TextId& content) {
	Show();
	m_headline->setText(ReadXML::getString(headline));
	m_contentText->setText(ReadXML::getString(content));
	// Otherwise the scroll position of the previous text would stay.
	m_contentText->object()->findAbove<ScrollView>()->setVerticalPosition(1);
}
