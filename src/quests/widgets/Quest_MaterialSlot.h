#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "quests/QuestMaterial.h"

// A material that a quest costs. Its amount is red while the stores hold too little.
class Quest_MaterialSlot : public Component {
public:
	void init(const QuestMaterial& material);
	bool isRed() const { return m_isRed; }
	Ref<Image> image() const { return m_img; }

private:
	Ref<Image> m_img;
	Ref<Label> m_text;
	Color m_startCol, m_redCol;

	bool m_isRed = false;

	FIELDS(Quest_MaterialSlot, m_img, m_text, m_startCol, m_redCol)
};
