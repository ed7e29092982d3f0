#include "frame/texts/LocalizeText.h"

#include "frame/texts/ReadXML.h"

LISTED(LocalizeText)

void LocalizeText::Read() {
	std::string text = m_prefix + ReadXML::getString(m_text) + m_suffix;
	for (auto at = text.find("\\n"); at != text.npos; at = text.find("\\n", at)) text.replace(at, 2, "\n");
	const Ref<Label> label = m_label ? m_label : find<Label>();
	label->setText(text);
}
