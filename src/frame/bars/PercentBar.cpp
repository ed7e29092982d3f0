/*
 * Empties a chart bar's height and text, keeps its width, and hides it.
 */
#include "frame/bars/PercentBar.h"

LISTED(PercentBar)

void PercentBar::hidePercentBar() {
	m_bar->setSize({m_bar->size().x, 0});
	m_collectedStat->setText("");
	m_bar->setActive(false);
}
