/*
 * Draws the selection and a blinking caret where the layout of the object's label puts them.
 */
#include "engine/interface/Caret.h"

#include "engine/draw/Batcher.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"

LISTED(Caret)

namespace {
constexpr float width = 4;
constexpr Color selection{0.35f, 0.62f, 0.85f, 0.4f};
} // namespace

void Caret::show(int from, int to) {
	// The same range again leaves m_since alone, or the caret would stop blinking while it is
	// shown repeatedly.
	if (m_isShown && from == m_from && to == m_to) return;
	m_isShown = true;
	m_from = from;
	m_to = to;
	m_since = Time::unscaledNow();
}

void Caret::draw(Batcher& batcher) {
	const Ref<Label> label = find<Label>();
	if (!m_isShown || !label) return;
	const Affine& placement = object()->placement();
	const Rect start = label->layout().caret(m_from), end = label->layout().caret(m_to);
	if (m_from != m_to) {
		// A selection made backwards ends left of its start.
		const float left = std::min(start.x, end.x), right = std::max(start.x, end.x);
		batcher.area(placement, {left, start.y, right - left, start.height}, selection);
	}
	// Lit for the first 0.6 of each second: at 2.3 it shows, at 2.7 it doesn't.
	const bool isLit = std::fmod(Time::unscaledNow() - m_since, 1) < 0.6;
	if (isLit) batcher.area(placement, {end.x - width / 2, end.y, width, end.height}, label->color());
}
