#pragma once

#include "frame/menus/Menu.h"

// The list of all keys, for builds that are played with them.
class PCKeybindSettings : public Menu {
	void created() override;

	Ref<Object> m_tab;

	FIELDS(PCKeybindSettings, m_tab)
};
