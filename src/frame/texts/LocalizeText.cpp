/*
 * Writes prefix, looked-up text and suffix on a label, for one component or for all in the world.
 */
#include "frame/texts/LocalizeText.h"

#include "core/texts/ReadXML.h"
#include "engine/scene/World.h"

LISTED(LocalizeText)

void LocalizeText::Read() {
	const Ref<Label> label = m_label ? m_label : find<Label>();
	label->setText(m_prefix + ReadXML::getString(m_text) + m_suffix);
}

void LocalizeText::ReadAllAgain() {
	for (const Ref<LocalizeText>& text : World::findAll<LocalizeText>()) {
		// Without this test, a text that can't be found would be overwritten with getString's
		// blank.
		if (ReadXML::has(text->m_text)) text->Read();
	}
}
