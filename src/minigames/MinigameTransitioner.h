#pragma once

#include "engine/assets/Lazy.h"
#include "engine/scene/Calls.h"

class MinigameSelectPopup;

// The way into the minigames, in the hall or in a battle. Its mark tells that a game would pay an energy potion.
class MinigameTransitioner : public Component {
public:
	void openSelectPopup();

private:
	void started() override;
	void markPotion();

	Ref<Object> m_potionIcon; // may be unset
	Lazy<MinigameSelectPopup> m_popupPrefab;
	Calls m_beforeLeaving; // once a game is chosen

	FIELDS(MinigameTransitioner, m_potionIcon, m_popupPrefab, m_beforeLeaving)
	OPERATIONS(MinigameTransitioner, openSelectPopup)
};
