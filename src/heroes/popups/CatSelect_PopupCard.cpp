#include "heroes/popups/CatSelect_PopupCard.h"

#include "core/Player.h"

#include <algorithm>

LISTED(CatSelect_PopupCard)

namespace {
bool isAFavourite(const CatData& cat) {
	return std::ranges::count(Player::instance().cats.getFavoriteCatIDs(), cat.id) > 0;
}
} // namespace

std::string CatSelect_PopupCard::refusalOf(const CatData& cat, int level) {
	constexpr int lastMainHero = 2;
	return cat.id <= lastMainHero ? "tooltip_error_dismissmain"
	       : isAFavourite(cat)    ? "error_selectFavorite"
	       : cat.taskId != 0      ? "tooltip_error_herobusy"
	       : cat.Level() < level  ? "tooltip_errorherolvl"
	                              : "";
}

void CatSelect_PopupCard::init(Ref<CatData> cat, int level) {
	setCat(cat->id);
	m_favoriteImg->setActive(isAFavourite(*cat));
	m_busyImg->setActive(cat->taskId != 0);
	LevelTooLow(cat->Level() < level);
	m_refusal = refusalOf(*cat, level);
}

void CatSelect_PopupCard::setSelected(bool isSelected, bool isFull) {
	m_checkmark->setActive(isSelected);
	m_disableMarker->setActive(!isSelected && (isFull || !m_refusal.empty()));
}
