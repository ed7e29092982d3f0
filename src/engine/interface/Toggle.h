#pragma once

#include "engine/interface/AuthoredEvent.h"
#include "engine/interface/Control.h"

// A switch that is on or off.
class Toggle : public Control {
public:
	Toggle() : Control(1.03f, 0.94f) {}

	// Told of every change, however it came about.
	AuthoredEvent<bool> OnChange;

	bool isOn() const { return m_isOn; }
	void setOn(bool on);

	void clicked(Vec2) override { submit(); }
	void submit() override;

private:
	void created() override { showParts(); }
	void showParts();

	bool m_isOn = false;
	std::vector<Ref<Object>> m_onParts, m_offParts; // shown in one of the states

	FIELDS(Toggle, m_isOn, m_onParts, m_offParts, OnChange)
	OPERATIONS(Toggle, setOn)
};
