/*
 * Sets layer and order of the graphic once, at the start; the object needs a Graphic, and later
 * changes stay.
 */
#include "heroes/effects/SortingLayerScript.h"

#include "engine/draw/Graphic.h"
#include "engine/scene/Object.h"

LISTED(SortingLayerScript)

void SortingLayerScript::started() {
	const Ref<Graphic> graphic = find<Graphic>();
	graphic->setSortingLayer(sortingLayer);
	graphic->setOrder(sortingOrder);
}
