/*
 * Numbers the three guilds from 0, so that LENGTH counts them.
 */
#pragma once

#include "engine/data/Enum.h"

ENUM(Guild, NONE = -1, Whiskers, Mighty, Zen, LENGTH)
