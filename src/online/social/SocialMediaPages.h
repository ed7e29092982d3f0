#pragma once

#include "engine/data/Enum.h"

// The game's pages on social networks. The first visit to each brings gems.
ENUM(SocialMediaPages, FB, TWITTER, INSTAGRAM, DISCORD, TIKTOK)
