#pragma once

#include "shop/offers/OfferButton.h"

// A hero who asks to join, once the story has come far enough.
class PupcallerButton : public OfferButton {
public:
	void givePuppy();

private:
	bool isOffered() const override;

	int m_storyIndex = 118;

	FIELDS(PupcallerButton, m_storyIndex)
	OPERATIONS(PupcallerButton, givePuppy)
};
