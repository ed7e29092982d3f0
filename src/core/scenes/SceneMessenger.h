#pragma once

#include "avatar/CustomizePart.h"
#include "engine/scene/Persistent.h"
#include "shop/TabType.h"

class Quest;

// Carries what one scene has to tell the next: whoever reads it there sets it back. It also sees to the player's record
// when the window is left and when the game ends.
class SceneMessenger : public Persistent<SceneMessenger> {
public:
	// The shop tab that the main hall opens, and whether the player came for lack of what it sells.
	TabType m_tabToShow = TabType::None;
	bool m_hasResources = true;

	// The hero whom the roster selects, or -1 for its first one.
	int m_heroToShow = -1;

	// The part that the avatar editor selects, and its kind.
	std::string m_itemsToShow;
	CustomizePart m_partToShow = CustomizePart::Face;

	// The quest that is being fought for, and the minutes that the battle takes off it.
	Ref<Quest> m_quest;
	float m_questTime = 0;

private:
	void created() override;
	void focusChanged(bool focused) override;
	void quitting() override;

	FIELDS(SceneMessenger)
};
