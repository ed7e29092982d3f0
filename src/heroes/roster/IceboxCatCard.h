#pragma once

#include "heroes/view/StoneCatCard.h"

struct IceboxVirtualCatCard;

// A hero's card in the roster, which also tells whether the hero is away, in the hall, a favourite, or ready to evolve.
class IceboxCatCard : public StoneCatCard {
public:
	using StoneCatCard::setCat;
	void setCat(int id) override;
	void showMarks(const IceboxVirtualCatCard& marks);
	void setSelected(bool selected) { frame->setActive(selected); }

private:
	Ref<Object> frame; // around the selected card
	Ref<Object> m_upgradePrompt, m_visibleImage, m_favoriteImage;

	FIELDS(IceboxCatCard, frame, m_upgradePrompt, m_visibleImage, m_favoriteImage)
};
