#pragma once

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "heroes/definitions/Skill.h"
#include "quests/QuestType.h"
#include "quests/party/QuestPlan.h"
#include "quests/tasks/Quest.h"

// The first heroes, those with a skill that the chapter asks for in front.
inline std::vector<Ref<CatData>> firstHeroesFor(const QuestType& chapter) {
	std::vector<Ref<CatData>> heroes;
	for (int id = 0; id < 3; ++id) heroes.push_back(Player::instance().cats.getCat(id));
	std::ranges::stable_partition(heroes, [&](const Ref<CatData>& hero) {
		return std::ranges::any_of(chapter.getSkills(), [&](const Ref<Skill>& skill) {
			return !ZevUtil::GetAllCatDataWithSkill(skill->id, {hero}).empty();
		});
	});
	return heroes;
}

// Sends the first heroes, raised to its level, on a chapter that is on the board. Empty if they can't go.
inline Ref<Quest> startChapter(const QuestType& chapter) {
	QuestPlan plan(*Player::instance().QuestM.getQuestBoardInfo()->getQuestSlotWithTypeID(chapter.getID()));
	const auto heroes = firstHeroesFor(chapter);
	for (int seat = 0; seat < chapter.slots; ++seat) {
		heroes.at(seat)->setLevel(chapter.level);
		plan.place(seat, heroes[seat]);
	}
	return plan.start();
}
