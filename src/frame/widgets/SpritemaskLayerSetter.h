#pragma once

#include "engine/draw/SpriteMask.h"

// Has sprite masks work on one sorting layer only, so that a shop's window cuts nothing but what stands in it.
class SpritemaskLayerSetter : public Component {
	void started() override;

	std::vector<Ref<SpriteMask>> m_spriteMasks;
	SortingLayer m_layer = SortingLayer::Default;

	FIELDS(SpritemaskLayerSetter, m_spriteMasks, m_layer)
};
