#pragma once

#include "app/settings/SystemMenu.h"

// Opens the system menu, which is made when it is first asked for.
class InstantiatorSystemMenu : public Component {
public:
	void Show();

private:
	Ref<SystemMenu> m_prefab, m_instance;

	FIELDS(InstantiatorSystemMenu, m_prefab)
	OPERATIONS(InstantiatorSystemMenu, Show)
};
