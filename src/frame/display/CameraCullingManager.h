#pragma once

#include "engine/draw/Camera.h"

#include <string>
#include <vector>

// Chooses which render layers a camera shows, so that a screen can hide the world behind it. An unknown layer's name
// stands for the last layer, which nothing is on.
class CameraCullingManager : public Component {
public:
	// Shows all the layers again that the camera showed at the start.
	void TurnAllLayersON();
	// The opposite: what it didn't show then is all that it shows now.
	void TurnAllLayersOFF();
	void TurnLayerON(std::string layer);
	void TurnLayerOFF(std::string layer);
	void TurnOneLayerONAllOtherOFF(std::string layer) { TurnONListOFFEverythingElse({layer}); }
	void TurnONListOFFEverythingElse(const std::vector<std::string>& cullList);

private:
	void created() override { m_standardMask = m_cam->cullingMask(); }

	Ref<Camera> m_cam;
	int m_standardMask = 0;

	FIELDS(CameraCullingManager, m_cam)
	OPERATIONS(CameraCullingManager, TurnAllLayersON, TurnAllLayersOFF, TurnLayerON, TurnLayerOFF,
	           TurnOneLayerONAllOtherOFF)
};
