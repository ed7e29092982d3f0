/*
 * Shows the tabs' page 0 when the scene has started.
 */
#include "devtools/ToolScene.h"

#include "frame/menus/MenuTabManager.h"

LISTED(ToolScene)

void ToolScene::started() { m_tabs->ShowTab(0); }
