/*
 * Changes only the rim's colour in a copy of the label's style, then sets the whole style again.
 */
#include "frame/widgets/OutlineGlowAnim.h"

LISTED(OutlineGlowAnim)

void OutlineGlowAnim::update() {
	TextStyle style = m_label->style();
	style.rimColor = color();
	m_label->setStyle(style);
}
