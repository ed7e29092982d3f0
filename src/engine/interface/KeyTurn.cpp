/*
 * Lists the component that holds an object's turn for the keys.
 */
#include "engine/interface/KeyTurn.h"

LISTED(KeyTurn)
