/*
 * Turns presses, drags and arrow keys into a value between two ends and shows it by moving
 * anchors. They all go through setValue, which holds the value, shows it and only then tells
 * listeners, so these find the slider up to date.
 */
#include "engine/interface/Slider.h"

#include "engine/draw/Camera.h"
#include "engine/interface/Focus.h"
#include "engine/scene/Object.h"

LISTED(Slider)

void Slider::created() {
	m_value = held(m_value);
	showValue();
}

float Slider::held(float value) const {
	if (m_hasWholeSteps) value = std::round(value);
	// The minimum is applied last and wins if the ends are crossed, a case that std::clamp doesn't
	// allow.
	return std::max(std::min(value, m_maximum), m_minimum);
}

void Slider::setValue(float value) {
	value = held(value);
	// Shown even when unchanged, because setMaximum comes through here: 8 of 10 becomes 8 of 20,
	// and its share drops from 0.8 to 0.4.
	if (value == m_value) return showValue();
	m_value = value;
	showValue();
	OnChange(value);
}

void Slider::setMaximum(float maximum) {
	m_maximum = maximum;
	setValue(m_value);
}

float Slider::share() const {
	return m_maximum > m_minimum ? clamp01((m_value - m_minimum) / (m_maximum - m_minimum)) : 0;
}

void Slider::showValue() {
	const float share = this->share();
	if (m_fill) m_fill->setAnchors(m_fill->anchorMin(), {share, m_fill->anchorMax().y});
	if (m_handle) m_handle->setAnchors({share, m_handle->anchorMin().y}, {share, m_handle->anchorMax().y});
}

void Slider::pressed(Vec2 point) {
	Control::pressed(point);
	follow(point);
}

void Slider::follow(Vec2 point) {
	const Ref<Camera> camera = Camera::main();
	if (!isInteractable() || !camera) return;
	// The handle's way may be shorter than the whole slider.
	const Ref<Object> track = m_handle ? m_handle->parent() : object();
	const Rect area = track->rect();
	const Vec2 place = track->placement().inverse().apply(camera->screenToWorld(point));
	// A press 50 along a track of 200, with ends 0 and 10, gives 2.5, which whole steps round to
	// 3.
	if (area.width > 0) setValue(lerp(m_minimum, m_maximum, clamp01((place.x - area.x) / area.width)));
}

bool Slider::take(const Input::Stroke& stroke) {
	if (!Focus::isShown() || (stroke.key != Key::Left && stroke.key != Key::Right)) return false;
	const float step = m_hasWholeSteps ? 1 : (m_maximum - m_minimum) / 20;
	setValue(m_value + (stroke.key == Key::Right ? step : -step));
	return true;
}
