#include "heroes/popups/CatSelect_PopupCard.h"

#include "core/Player.h"

#include <algorithm>

LISTED(CatSelect_PopupCard)

void CatSelect_PopupCard::init(Ref<CatData> cat, int level) {
	constexpr int lastMainHero = 2;
	const bool isFavourite = std::ranges::count(Player::instance().cats.getFavoriteCatIDs(), cat->id) > 0;
	const bool isBusy = cat->taskId != 0, isLowLevel = cat->Level() < level;
	setCat(cat->id);
	m_favoriteImg->setActive(isFavourite);
	m_busyImg->setActive(isBusy);
	LevelTooLow(isLowLevel);
	m_refusal = cat->id <= lastMainHero ? "tooltip_error_dismissmain"
	            : isFavourite           ? "error_selectFavorite"
	            : isBusy                ? "tooltip_error_herobusy"
	            : isLowLevel            ? "tooltip_errorherolvl"
	                                    : "";
}

void CatSelect_PopupCard::setSelected(bool isSelected, bool isFull) {
	m_checkmark->setActive(isSelected);
	m_disableMarker->setActive(!isSelected && (isFull || !m_refusal.empty()));
}
