#pragma once

#include "frame/settings/Settings_Menu.h"
#include "frame/settings/SystemMenu.h"

// Opens the system menu, which is made when it is first asked for.
class InstantiatorSystemMenu : public Component {
public:
	void Show();

private:
	void created() override { Settings_Menu::ApplyFrameRate(); }

	Ref<SystemMenu> m_prefab, m_instance;

	FIELDS(InstantiatorSystemMenu, m_prefab)
	OPERATIONS(InstantiatorSystemMenu, Show)
};
