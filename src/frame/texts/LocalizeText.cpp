#include "frame/texts/LocalizeText.h"

#include "core/texts/ReadXML.h"

LISTED(LocalizeText)

void LocalizeText::Read() {
	const Ref<Label> label = m_label ? m_label : find<Label>();
	label->setText(m_prefix + ReadXML::getString(m_text) + m_suffix);
}

void LocalizeText::ReadAgain() {
	if (ReadXML::has(m_text)) Read();
}
