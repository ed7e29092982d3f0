/*
 * Holds only the LISTED entry of the sprite pack, a class of plain fields.
 */
#include "heroes/definitions/CatSpritePack.h"

LISTED(CatSpritePack)
