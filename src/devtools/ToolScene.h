#pragma once

#include "engine/scene/Component.h"

class MenuTabManager;

// Opens the first page of a tool's scene.
class ToolScene : public Component {
	void started() override;

	Ref<MenuTabManager> m_tabs;

	FIELDS(ToolScene, m_tabs)
};
