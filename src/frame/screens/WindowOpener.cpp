#include "frame/screens/WindowOpener.h"

#include "engine/interface/Button.h"

LISTED(WindowOpener)

void WindowOpener::created() {
	if (const Ref<Button> button = find<Button>()) button->OnClick.add(this, &WindowOpener::Show);
}
