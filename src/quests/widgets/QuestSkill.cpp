/*
 * Shows skills as a row of widgets whose check marks are then set by position.
 */
#include "quests/widgets/QuestSkill.h"

LISTED(QuestSkill)
LISTED(QuestSkillHolder)

void QuestSkill::init(const Skill& skill, bool storyQuest) {
	m_image->setSprite(skill.sprite);
	if (m_name) m_name->setText(skill.title());
	m_isRequired = storyQuest;
	// Reads m_isRequired, so that must be set before.
	setCheckmark(false);
}

void QuestSkill::setCheckmark(bool checked) {
	m_checkmark->setActive(checked);
	// The required mark gives way to the check mark, so the two are not on together.
	m_requiredMark->setActive(m_isRequired && !checked);
}

void QuestSkillHolder::show(const std::vector<Ref<Skill>>& skills, bool storyQuest) {
	find<RowList>()->show<QuestSkill>(
	    skills, [storyQuest](QuestSkill& widget, const Ref<Skill>& skill) { widget.init(*skill, storyQuest); });
}

void QuestSkillHolder::showCheckmarks(const std::vector<bool>& isCovered) {
	const std::vector<Ref<QuestSkill>> widgets = getQuestSkills();
	// A list shorter than the row makes at() throw.
	for (std::size_t i = 0; i < widgets.size(); ++i) widgets[i]->setCheckmark(isCovered.at(i));
}
