/*
 * Saves a loaded player before asking, so closeGame can simply quit.
 */
#include "app/popups/ExitPopup.h"

#include "core/Player.h"
#include "engine/application/Application.h"

LISTED(ExitPopup)

void ExitPopup::Show() {
	if (Player::isLoaded) Player::Save(false);
	Window::Show();
}

void ExitPopup::closeGame() { Application::quit(); }
