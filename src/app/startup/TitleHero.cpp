/*
 * Gives the Cat that it finds the look set in m_look.
 */
#include "app/startup/TitleHero.h"

#include "heroes/view/Cat.h"

LISTED(TitleHero)

void TitleHero::started() { find<Cat>()->setCat(m_look); }
