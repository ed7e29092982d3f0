#include "engine/interface/LayoutItem.h"

LISTED(LayoutItem)
LISTED(FitToContent)

void LayoutItem::setSize(Vec2 size) {
	m_size = size;
	object()->rearrange();
}

void LayoutItem::setGrowth(Vec2 growth) {
	m_growth = growth;
	object()->rearrange();
}

void LayoutItem::setLeftOut(bool leftOut) {
	m_isLeftOut = leftOut;
	object()->rearrange();
}

