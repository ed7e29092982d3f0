#pragma once

#include "engine/interface/Label.h"

// One bundle in the list of what has arrived.
class PADChecklistElement : public Component {
public:
	void setText(const std::string& text) { m_text->setText(text); }
	void setCheckmark() {
		m_checkmark->setActive(true);
		m_checkCross->setActive(false);
	}

private:
	Ref<Label> m_text;
	Ref<Object> m_checkmark, m_checkCross;

	FIELDS(PADChecklistElement, m_text, m_checkmark, m_checkCross)
};
