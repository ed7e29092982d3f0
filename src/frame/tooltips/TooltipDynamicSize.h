#pragma once

#include "engine/interface/Label.h"

// A bubble as large as its text, beside what it explains.
class TooltipDynamicSize : public Component {
public:
	void show(const std::string& text, const Object& thing);

private:
	Ref<Label> m_text;

	FIELDS(TooltipDynamicSize, m_text)
};
