#pragma once

#include "hall/alchemy/AlchemyCraftables.h"
#include "shop/ShopItem.h"

// What the shop and the alchemists call by names of their own, as the kind that the garrison counts. NONE for what it
// doesn't count, or counts in several places.
RewardEnum kindOf(CurrencyType sold);
RewardEnum kindOf(ShopItem::Currency price);
RewardEnum kindOf(AlchemyCraftables craftable);
