/*
 * Holds only the LISTED entries of two components whose methods stand in the header.
 */
#include "heroes/effects/ParticleControllers.h"

LISTED(SingleParticlePlayer)
LISTED(GarrisonLevelParticleController)
