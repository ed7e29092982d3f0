#pragma once

#include "engine/draw/Layers.h"
#include "engine/scene/Component.h"

// Gives the graphic on its object a place in the drawing order when it starts, whatever its maker gave it before.
class SortingLayerScript : public Component {
	void started() override;

	SortingLayer sortingLayer = SortingLayer::UI;
	int sortingOrder = 0;

	FIELDS(SortingLayerScript, sortingLayer, sortingOrder)
};
