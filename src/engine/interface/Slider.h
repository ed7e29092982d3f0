#pragma once

#include "engine/interface/AuthoredEvent.h"
#include "engine/interface/Control.h"

// A value between two ends, that the player sets by dragging; also a bar that only shows one.
class Slider : public Control {
public:
	// Told at once of every real change, also of one made by code; not of the value it starts with.
	AuthoredEvent<float> OnChange;

	// Held within the ends, and to whole numbers where only those are wanted.
	float value() const { return m_value; }
	void setValue(float value);
	float maximum() const { return m_maximum; }
	void setMaximum(float maximum);
	// Where the value lies between the ends, from 0 to 1.
	float share() const;

	bool takesDrags() const override { return isInteractable(); }
	void pressed(Vec2 point) override;
	void dragged(Vec2 point) override { follow(point); }
	bool take(const Input::Stroke& stroke) override;

private:
	void created() override;
	float held(float value) const;
	void follow(Vec2 point);
	void showValue();

	float m_minimum = 0, m_maximum = 1, m_value = 0;
	bool m_hasWholeSteps = false;
	// The fill reaches from its parent's left edge to the value; the handle stands there.
	Ref<Object> m_fill, m_handle;

	FIELDS(Slider, m_minimum, m_maximum, m_value, m_hasWholeSteps, m_fill, m_handle, OnChange)
	OPERATIONS(Slider, setValue, setMaximum)
};
