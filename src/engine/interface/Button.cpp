#include "engine/interface/Button.h"

LISTED(Button)

void Button::press() {
	if (isInteractable()) OnClick();
}

