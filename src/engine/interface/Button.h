#pragma once

#include "engine/interface/AuthoredEvent.h"
#include "engine/interface/Control.h"

// Does something when it is pressed and let go.
class Button : public Control {
public:
	Button() : Control(1.03f, 0.94f) {}

	AuthoredEvent<> OnClick;

	// What a tap on it does: nothing while it isn't interactable.
	void press();

	void clicked(Vec2) override { press(); }
	void submit() override { press(); }

	FIELDS(Button, OnClick)
	OPERATIONS(Button, press)
};
