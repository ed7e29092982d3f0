/*
 * Turns layer names into bits of the camera's culling mask; layer 5, for example, is bit 32.
 */
#include "frame/display/CameraCullingManager.h"

#include "engine/draw/Layers.h"

LISTED(CameraCullingManager)

static int bit(const std::string& layer) { return static_cast<int>(1u << (renderLayer(layer) & 31)); }

void CameraCullingManager::TurnAllLayersON() { m_cam->setCullingMask(m_standardMask); }

void CameraCullingManager::TurnAllLayersOFF() { m_cam->setCullingMask(~m_standardMask); }

// Changes the mask as it is now, so calls for single layers add up, while the calls for all layers
// start from the standard mask.
void CameraCullingManager::TurnLayerON(std::string layer) { m_cam->setCullingMask(m_cam->cullingMask() | bit(layer)); }

void CameraCullingManager::TurnLayerOFF(std::string layer) {
	m_cam->setCullingMask(m_cam->cullingMask() & ~bit(layer));
}

void CameraCullingManager::TurnONListOFFEverythingElse(const std::vector<std::string>& cullList) {
	// An empty list leaves the mask at 0, which shows no layer.
	int mask = 0;
	for (const std::string& layer : cullList) mask |= bit(layer);
	m_cam->setCullingMask(mask);
}
