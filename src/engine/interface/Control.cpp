/*
 * Turns a control's flags into colour, sprite and size. Setters and pointer events pass through
 * change() to showState(), which colours the graphic at once and leaves the size to Swell(), a
 * task that moves m_factor to wantedFactor() over several frames.
 */
#include "engine/interface/Control.h"

#include "engine/scene/Object.h"
#include "engine/scene/Time.h"

LISTED(Control)

void Control::setInteractable(bool interactable) { change(m_isInteractable, interactable); }

void Control::setGraphic(Ref<RectGraphic> graphic) {
	m_graphic = graphic;
	showState();
}

void Control::change(bool& state, bool value) {
	if (state == value) return;
	state = value;
	showState();
}

void Control::showState() {
	if (const Ref<RectGraphic> graphic = this->graphic()) {
		const bool isLit = m_isInteractable && m_isWithinReach;
		graphic->setStateColor(!isLit        ? m_colors.disabled
		                       : m_isPressed ? m_colors.pressed
		                       : m_isHovered ? m_colors.hovered
		                                     : m_colors.normal);
		if (const auto image = graphic.as<Image>()) image->setStateSprite(isLit ? nullptr : m_disabledSprite);
	}
	// One task is enough, since it asks for the wanted factor anew in each frame.
	if (isLive() && !m_swelling && m_factor != wantedFactor()) m_swelling = start(Swell());
}

float Control::wantedFactor() const {
	// Reach doesn't count here: a control out of reach looks disabled but still swells.
	if (!m_isInteractable) return 1;
	return m_isPressed ? m_pressedScale : m_isHovered ? m_hoveredScale : 1;
}

// A hovered button rises a little, a pressed one gives way.
Task Control::Swell() {
	constexpr double speed = 1.2; // a second
	while (m_factor != wantedFactor()) {
		const auto step = static_cast<float>(speed * Time::unscaledFrame());
		// The clamp lets the last step land exactly on the wanted factor, or the loop wouldn't
		// end. At 60 frames a second a step is 0.02, so 1 to 1.03 takes two.
		resize(m_factor + std::clamp(wantedFactor() - m_factor, -step, step));
		co_await nextFrame();
	}
}

void Control::resize(float factor) {
	// Others may size it meanwhile.
	const Vec3 now = object()->localScale();
	// A scale other than the one last shown was set from outside and becomes the new rest; the own
	// one must not, or factors would pile up.
	if (m_factor == 1 || now != m_shownScale) m_restScale = now;
	m_factor = factor;
	m_shownScale = {m_restScale.x * factor, m_restScale.y * factor, m_restScale.z};
	object()->setLocalScale(m_shownScale);
}

void Control::disabled() {
	// Set without showState(); enabled() shows the cleared state later.
	m_isHovered = m_isPressed = false;
	if (m_factor != 1) resize(1);
}
