#pragma once

#include "engine/assets/Lazy.h"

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

	FIELDS(MinigameTransitioner, m_potionIcon, m_popupPrefab)
	OPERATIONS(MinigameTransitioner, openSelectPopup)
};
