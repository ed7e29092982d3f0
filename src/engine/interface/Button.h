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

	// An override is called in place of OnClick, which stays as it is and which the override may call itself. Of
	// several the latest counts, until it is removed or its owner is gone.
	void addOverride(Action<> action);
	void removeOverride(const Action<>& action) { std::erase(m_overrides, action); }

	void clicked(Vec2) override { press(); }
	void submit() override { press(); }

private:
	std::vector<Action<>> m_overrides;

	FIELDS(Button, OnClick)
	OPERATIONS(Button, press)
};
