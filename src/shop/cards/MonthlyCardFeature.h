#pragma once

#include "goals/daily/DailyFeature.h"

// What the daily menu knows of the monthly cards: each has its tab while it has days left, and the menu opens on it
// when it was just bought.
class GemCardFeature : public DailyFeature {
public:
	bool hasSomethingWaiting() const override;
	bool isOffered() const override;
	bool takeWishToOpen() override;

	FIELDS(GemCardFeature)
};

class TokenCardFeature : public DailyFeature {
public:
	bool hasSomethingWaiting() const override;
	bool marksHallButton() const override { return false; }
	bool isOffered() const override;
	bool takeWishToOpen() override;

	FIELDS(TokenCardFeature)
};
