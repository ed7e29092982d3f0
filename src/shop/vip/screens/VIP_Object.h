#pragma once

#include "engine/scene/Object.h"

// Its object is seen only while VIP days last.
class VIP_Object : public Component {
	void created() override;
	void enabled() override { followStatus(); }
	void bindToPlayer();
	void followStatus();

	FIELDS(VIP_Object)
};
