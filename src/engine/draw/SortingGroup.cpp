/*
 * Starts a group in the surroundings with its own layer and order.
 */
#include "engine/draw/SortingGroup.h"

#include "engine/draw/DrawOrder.h"

LISTED(SortingGroup)

void SortingGroup::surround(Surroundings& surroundings) { surroundings.beginGroup(m_sortingLayer, m_order); }

