#pragma once

#include "engine/interface/Label.h"

// A bubble as large as its text, above a point of the screen.
class TooltipDynamicSize : public Component {
public:
	void show(const std::string& text, Vec2 screenPoint);

private:
	void setPos(Vec2 screenPoint);

	Ref<Label> m_text;

	FIELDS(TooltipDynamicSize, m_text)
};
