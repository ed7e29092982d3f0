#pragma once

#include "engine/scene/Component.h"

// The title screen.
class StartLoading : public Component {
private:
	void created() override;

	FIELDS(StartLoading)
};
