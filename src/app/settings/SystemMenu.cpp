#include "app/settings/SystemMenu.h"

#include "core/Player.h"
#include "hall/MainUI.h"

LISTED(SystemMenu)

void SystemMenu::Show(bool showTab) {
	MainUI::instance->Hide();
	MenuPanel::Show(showTab);
}

void SystemMenu::Hide() {
	Player::Save(false);
	MenuPanel::Hide();
	MainUI::instance->Show();
}
