/*
 * Passes the one layer twice to each mask, once at the start.
 */
#include "frame/widgets/SpritemaskLayerSetter.h"

LISTED(SpritemaskLayerSetter)

void SpritemaskLayerSetter::started() {
	for (const Ref<SpriteMask>& mask : m_spriteMasks) mask->setLayers(m_layer, m_layer);
}
