/*
 * Lays a copy of a picture or a text over the original and pulses its colour. highlight() copies
 * the look and the place once, so a target that moves later is not followed. update() does nothing
 * until the first highlight() has found its copy set.
 */
#include "frame/menus/Highlighter.h"

#include "engine/scene/Time.h"

LISTED(Highlighter)

static void lieOn(Object& target, Object& own) {
	own.setPivot(target.pivot());
	own.setSize(target.size());
	own.setPosition(target.position());
	own.setLocalScale(target.localScale());
	own.setActive(true);
}

void Highlighter::setHighlightParent(Ref<Object> parent) {
	object()->setParent(parent);
	object()->setFirstSibling();
}

void Highlighter::highlight(Ref<Image> image) {
	if (!m_img) return;
	m_img->setSprite(image->sprite());
	m_img->setMode(image->mode());
	lieOn(*image->object(), *m_img->object());
	// Hides a text copy left from an earlier call, so that one highlight shows at a time.
	if (m_text) m_text->object()->setActive(false);
	m_playing = true;
}

void Highlighter::highlight(Ref<Label> text) {
	if (!m_text) return;
	m_text->setText(text->text());
	m_text->setStyle(text->style());
	lieOn(*text->object(), *m_text->object());
	if (m_img) m_img->object()->setActive(false);
	m_playing = true;
}

void Highlighter::update() {
	if (!m_playing) return;
	const auto second = static_cast<float>(std::fmod(Time::now(), 2));
	// Goes from m_col1 at 0 seconds to m_col2 at 1 and back at 2; at 0.5 and 1.5 it is halfway.
	const Color color = lerp(m_col1, m_col2, 1 - std::abs(1 - second));
	if (m_img) m_img->setColor(color);
	if (m_text) m_text->setColor(color);
}
