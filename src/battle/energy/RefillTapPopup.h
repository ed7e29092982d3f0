#pragma once

#include "engine/interface/Button.h"
#include "frame/screens/Window.h"

// Fills the battle energy for one potion. For a player who has none, the offer of an ad opens in its place.
class RefillTapPopup : public Window {
public:
	void Show() override;
	void usePotion();

private:
	void update() override;

	Ref<Button> m_drink;
	Ref<Sound> m_drinkSound;

	FIELDS(RefillTapPopup, m_drink, m_drinkSound)
	OPERATIONS(RefillTapPopup, usePotion)
};
