/*
 * Moves a selection round a row of figures, with label and marker following it.
 */
#include "devtools/viewers/DebugAnimation.h"

#include "engine/scene/Object.h"

LISTED(DebugAnimation)

void DebugAnimation::ChangeCat(bool up) {
	// Of four, down from 0 gives (0 + 3) % 4 = 3.
	m_selectedCat = (m_selectedCat + (up ? 1 : m_cats.size() - 1)) % m_cats.size();
	showSelection();
}

void DebugAnimation::showSelection() {
	m_indexText->setText(joined(m_selectedCat));
	m_marker->setPosition(m_cats.at(m_selectedCat)->object()->position());
}
