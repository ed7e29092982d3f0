#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "frame/widgets/RowList.h"
#include "heroes/definitions/Skill.h"

// A skill that a quest asks for, with a check mark once somebody in the party has it.
class QuestSkill : public Component {
public:
	// A story insists on its skills, and marks them so; other quests only recommend theirs.
	void init(const Skill& skill, bool storyQuest);
	void setCheckmark(bool checked);
	bool getCheckmarkStatus() const { return m_checkmark->active(); }
	Ref<Image> image() const { return m_image; }

private:
	Ref<Image> m_image;
	Ref<Label> m_name; // may be unset
	Ref<Object> m_checkmark, m_requiredMark;

	bool m_isRequired = false;

	FIELDS(QuestSkill, m_image, m_name, m_checkmark, m_requiredMark)
};

// All the skills of one quest, side by side.
class QuestSkillHolder : public Component {
public:
	void show(const std::vector<Ref<Skill>>& skills, bool storyQuest);
	// One answer for each of the skills.
	void showCheckmarks(const std::vector<bool>& isCovered);
	std::vector<Ref<QuestSkill>> getQuestSkills() const { return find<RowList>()->rows<QuestSkill>(); }

	FIELDS(QuestSkillHolder)
};
