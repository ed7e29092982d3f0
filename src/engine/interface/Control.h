#pragma once

#include "engine/application/Input.h"
#include "engine/interface/Image.h"
#include "engine/interface/PointerTarget.h"

// Something that the player operates by pointer or keys. One that isn't interactable ignores them, but still covers
// what lies behind it.
class Control : public PointerTarget {
public:
	struct Colors {
		Color normal, hovered, pressed, disabled{0.7f, 0.7f, 0.7f, 1};
		FIELDS(Colors, normal, hovered, pressed, disabled)
	};

	bool needsRect() const override { return true; }

	bool isInteractable() const { return m_isInteractable; }
	void setInteractable(bool interactable);
	// One out of reach looks as if it weren't interactable. It takes taps all the same, which can say what is missing.
	bool isWithinReach() const { return m_isWithinReach; }
	void setWithinReach(bool isWithinReach) { change(m_isWithinReach, isWithinReach); }
	// The graphic that shows the control's state; unless set, the one on the same object.
	Ref<RectGraphic> graphic() const { return m_graphic ? m_graphic : find<RectGraphic>(); }
	void setGraphic(Ref<RectGraphic> graphic);

	// Whether keys can lead to it.
	virtual bool takesFocus() const { return true; }
	// What Enter and the space bar do while it has the focus.
	virtual void submit() {}
	// True when it has used what was typed, which nobody else then sees.
	virtual bool take(const Input::Stroke& /*stroke*/) { return false; }
	virtual void focusGained() {}
	virtual void focusLost() {}

	void pointerEntered() override { change(m_isHovered, true); }
	void pointerLeft() override { change(m_isHovered, false); }
	void pressed(Vec2) override { change(m_isPressed, true); }
	void released(Vec2) override { change(m_isPressed, false); }

protected:
	explicit Control(float hoveredScale = 1, float pressedScale = 1)
	    : m_hoveredScale(hoveredScale), m_pressedScale(pressedScale) {}
	void enabled() override { showState(); }
	void disabled() override;

private:
	void change(bool& state, bool value);
	void showState();
	float wantedFactor() const;
	void resize(float factor);
	Task Swell();

	bool m_isInteractable = true;
	Colors m_colors; // what the graphic's own colour is multiplied by in each state
	Ref<RectGraphic> m_graphic;
	Ref<Sprite> m_disabledSprite; // instead of the graphic's own
	float m_hoveredScale, m_pressedScale;

	bool m_isWithinReach = true, m_isHovered = false, m_isPressed = false;
	Ref<RunningTask> m_swelling;
	float m_factor = 1;
	Vec3 m_restScale, m_shownScale; // without and with the factor

	FIELDS(Control, m_isInteractable, m_colors, m_graphic, m_disabledSprite, m_hoveredScale, m_pressedScale)
	OPERATIONS(Control, setInteractable)
};
