#include "quests/widgets/QuestPlace.h"

#include "engine/assets/Assets.h"
#include "quests/QuestType.h"

LISTED(QuestPlace)

void QuestPlace::show(const QuestType& quest) {
	setSprite(Assets::find<Sprite>("BattleBackground_" + enumText(quest.battleBackground)));
}
