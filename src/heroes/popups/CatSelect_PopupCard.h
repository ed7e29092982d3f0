#pragma once

#include "heroes/view/StoneCatCard.h"

// One of the player's heroes in the picker, with the marks of what may keep it from being chosen.
class CatSelect_PopupCard : public StoneCatCard {
public:
	// `level` is the least that a chosen hero must have.
	void init(Ref<CatData> cat, int level);
	// `isFull`: no more heroes can be chosen.
	void setSelected(bool isSelected, bool isFull);

	// Why it can't be chosen; empty when it can.
	const std::string& refusal() const { return m_refusal; }

private:
	Ref<Object> m_favoriteImg, m_busyImg, m_disableMarker, m_checkmark;
	std::string m_refusal;

	FIELDS(CatSelect_PopupCard, m_favoriteImg, m_busyImg, m_disableMarker, m_checkmark)
};
