#include "app/settings/SystemMenu.h"

#include "core/Player.h"
#include "hall/MainUI.h"

LISTED(SystemMenu)

void SystemMenu::Show(int tabIndex) {
	MainUI::instance->Hide();
	MenuPanel::Show(tabIndex);
}

void SystemMenu::Hide() {
	Player::Save(false);
	MenuPanel::Hide();
	MainUI::instance->Show();
}
