#pragma once

#include "engine/data/Enum.h"

// The tabs of the shop.
ENUM(TabType, None, Cats, Upgrade, Gold, Gems, Embers, CelebritiesCats, Boost, RepToken)
