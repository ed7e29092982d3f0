#pragma once

#include "avatar/showroom/ShowroomObject.h"
#include "engine/assets/TextId.h"
#include "engine/interface/Label.h"

// Words of the player's own on the stage, perhaps in a bubble or on a sign. Only that is mirrored, never the words.
class ShowroomTextObject : public ShowroomObject {
public:
	// An empty text brings the sample back, so that nothing on the stage is invisible.
	void setText(const std::string& text);
	// Empty while the sample stands there.
	const std::string& text() const { return m_text; }

	Ref<Label> m_label;

private:
	void created() override { setText(m_text); }

	TextId m_sample;
	std::string m_text;

	FIELDS(ShowroomTextObject, m_label, m_sample, m_text)
};
