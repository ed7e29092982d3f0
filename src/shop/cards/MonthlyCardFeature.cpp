/*
 * Answers the daily menu from the two card managers and stores nothing itself. A tab depends on
 * days left and not on days due, so it remains between a claim and the next midnight.
 */
#include "shop/cards/MonthlyCardFeature.h"

#include "shop/cards/GemMonthlyCardManager.h"
#include "shop/cards/TokenMonthlyCardManager.h"

#include <utility>

LISTED(GemCardFeature)
LISTED(TokenCardFeature)

bool GemCardFeature::hasSomethingWaiting() const { return GemMonthlyCardManager::GetDaysCollectable() > 0; }
bool GemCardFeature::isOffered() const { return GemMonthlyCardManager::card().daysLeft() > 0; }
// Reading the wish also clears it, so one purchase opens the menu only once.
bool GemCardFeature::takeWishToOpen() { return std::exchange(GemMonthlyCardManager::openMenuAuto, false); }

bool TokenCardFeature::hasSomethingWaiting() const { return TokenMonthlyCardManager::GetDaysCollectable() > 0; }
bool TokenCardFeature::isOffered() const { return TokenMonthlyCardManager::card().daysLeft() > 0; }
bool TokenCardFeature::takeWishToOpen() { return std::exchange(TokenMonthlyCardManager::openMenuAuto, false); }
