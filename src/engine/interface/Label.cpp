/*
 * Sets a text in its object's rectangle, draws it and finds the link under a point, and tells
 * layouts how much room the text wants. Changing the text or style drops the remembered sizes and
 * asks for a new arrangement, while the lines are set from text, style and area whenever layout()
 * is called.
 */
#include "engine/interface/Label.h"

#include "engine/scene/Object.h"

LISTED(Label)

void Label::setText(std::string text) {
	if (text == m_text) return;
	m_text = std::move(text);
	changed();
}

void Label::setStyle(const TextStyle& style) {
	m_style = style;
	changed();
}

void Label::setFontSize(float size) {
	m_style.size = size;
	changed();
}

void Label::changed() {
	m_wanted = {};
	object()->rearrange();
}

// How opaque it is only matters when it is drawn, so that a fading text needn't be set anew.
TextStyle Label::coloredStyle() const {
	TextStyle style = m_style;
	style.color = color().withAlpha(1);
	return style;
}

const TextLayout& Label::layout() const {
	m_layout.set(m_text, coloredStyle(), area());
	return m_layout;
}

std::string Label::linkAt(Vec2 screenPoint, Ref<Camera> camera) const {
	return layout().linkAt(object()->placement().inverse().apply(camera->screenToWorld(screenPoint)));
}

void Label::draw(Batcher& batcher) {
	const Color tint = Color::white.withAlpha(color().a) * stateColor();
	if (tint.a > 0 && !m_text.empty()) layout().draw(batcher, object()->placement(), tint, m_visibleCharacters);
}

float Label::wantedSize(Axis axis) {
	if (axis == &Vec2::x) {
		if (m_wanted.width < 0) m_wanted.width = TextLayout::preferredSize(m_text, m_style).x;
		return m_wanted.width;
	}
	// Lines depend on the width, so the height is remembered together with the width it was
	// measured for and measured anew when that differs.
	const float width = object()->size().x;
	if (m_wanted.heightFor != width) {
		m_wanted.heightFor = width;
		m_wanted.height = TextLayout::preferredSize(m_text, m_style, std::max(width, 1.0f)).y;
	}
	return m_wanted.height;
}
