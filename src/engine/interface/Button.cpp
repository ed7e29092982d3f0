#include "engine/interface/Button.h"

void Button::press() {
	if (isInteractable()) OnClick();
}

DESCRIBE(Button)
