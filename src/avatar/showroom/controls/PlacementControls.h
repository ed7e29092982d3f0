#pragma once

#include "avatar/showroom/controls/ShowroomControl.h"

// The controls that things of every kind have.

// Steps through all things on the stage, also to those that others hide.
class ShowroomSelectObjectControl : public ShowroomControl {
private:
	bool fits(Ref<ShowroomObject>) const override { return manager().getAllObjects().size() > 1; }
	void show() override;
	void select(int order) { manager().setNewTarget(manager().getAllObjects().at(order)); }

	Ref<IndexButton> m_pager;

	FIELDS(ShowroomSelectObjectControl, m_pager)
};

class ShowroomRotateControl : public ShowroomControl {
public:
	void rotate(bool right);
	void rotationControlScrollBar(float degrees) { m_target->setAngle(degrees); }

private:
	bool fits(Ref<ShowroomObject> target) const override { return !target->disableRotateControl; }
	void show() override { m_rotateSlider->setValue(m_target->angle()); }

	Ref<Slider> m_rotateSlider; // its maximum is a full turn
	float m_degreesPerClick = 5;

	FIELDS(ShowroomRotateControl, m_rotateSlider, m_degreesPerClick)
	OPERATIONS(ShowroomRotateControl, rotate, rotationControlScrollBar)
};

class ShowroomScaleControl : public ShowroomControl {
public:
	// From 0 for the smallest to 1 for the largest.
	void updateScale(float share) { m_target->setScale(lerp(m_minScale, m_maxScale, clamp01(share))); }

private:
	bool fits(Ref<ShowroomObject> target) const override { return !target->disableScaleControl; }
	void show() override { m_slider->setValue((m_target->scale() - m_minScale) / (m_maxScale - m_minScale)); }

	Ref<Slider> m_slider;
	float m_minScale = 0.5f, m_maxScale = 2;

	FIELDS(ShowroomScaleControl, m_slider, m_minScale, m_maxScale)
	OPERATIONS(ShowroomScaleControl, updateScale)
};

// Mirrors a thing, and puts it behind or before all others.
class ShowroomSpriteOrderControl : public ShowroomControl {
public:
	void flip();
	void bringToBackButton();
	void bringToFrontButton();

	FIELDS(ShowroomSpriteOrderControl)
	OPERATIONS(ShowroomSpriteOrderControl, flip, bringToBackButton, bringToFrontButton)
};

class ShowroomRemoveObjectControl : public ShowroomControl {
public:
	void removeObject();
	void duplicateObject() { manager().duplicate(m_target); }

private:
	void show() override { m_duplicateButton->setInteractable(manager().canDuplicate(*m_target)); }

	Ref<Button> m_duplicateButton;

	FIELDS(ShowroomRemoveObjectControl, m_duplicateButton)
	OPERATIONS(ShowroomRemoveObjectControl, removeObject, duplicateObject)
};
