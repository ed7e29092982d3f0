/*
 * Saves the player, changed settings included, before the panel is hidden.
 */
#include "app/settings/SystemMenu.h"

#include "core/Player.h"

LISTED(SystemMenu)

void SystemMenu::Hide() {
	Player::Save(false);
	MenuPanel::Hide();
}
