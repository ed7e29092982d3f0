#pragma once

#include "engine/interface/Label.h"
#include "frame/sound/Sound.h"

// Runs the quests while the hall is open: mends the board on arrival, keeps its time, and says when a party is back.
class InitQuestBoard : public Component {
public:
	// Takes the minutes that a battle has won off its quest, and saves. The battle calls it as soon as it ends.
	static void checkBattleSceneMessenger();

private:
	void started() override;
	void InitBoard();
	void lessonsOver();
	void showNotification();
	void questRemoved(std::string) { showNotification(); }
	Task planNextNotice();

	std::vector<Ref<Label>> m_questNotifs; // each the number on a mark that is shown while parties wait
	Ref<Sound> m_questReadySound;

	FIELDS(InitQuestBoard, m_questNotifs, m_questReadySound)
};
