/*
 * Opens its window on a button press or a call, and loads the hall first where that is asked for.
 */
#include "frame/screens/WindowOpener.h"

#include "core/ZevUtil.h"
#include "engine/interface/Button.h"
#include "engine/scene/Scenes.h"

LISTED(WindowOpener)

void WindowOpener::created() {
	if (const Ref<Button> button = find<Button>()) button->OnClick.add(this, &WindowOpener::Show);
}

void WindowOpener::ShowInHall() {
	if (Scenes::activeName() == "Game") return Show();
	// The callback holds its own m_window, so it doesn't need this opener after the scene has
	// changed.
	ZevUtil::LoadScene("Game", [window = m_window] { window->Show(); });
}
