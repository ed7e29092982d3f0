#include "heroes/popups/CatSelect_PopupCard.h"

#include "core/Player.h"

LISTED(CatSelect_PopupCard)

void CatSelect_PopupCard::init(Ref<CatData> cat, int level) {
	setCat(cat->id);
	const CatCollection& roster = Player::instance().cats;
	m_favoriteImg->setActive(roster.isFavorite(cat->id));
	m_busyImg->setActive(cat->taskId != 0);
	LevelTooLow(cat->Level() < level);
	m_refusal = roster.reasonToStay(*cat);
	if (m_refusal.empty() && cat->Level() < level) m_refusal = "tooltip_errorherolvl";
}

void CatSelect_PopupCard::setSelected(bool isSelected, bool isFull) {
	m_checkmark->setActive(isSelected);
	m_disableMarker->setActive(!isSelected && (isFull || !m_refusal.empty()));
}
