#pragma once

#include "engine/scene/Object.h"

// The gift of tokens that makes anybody a VIP of the first level. Only who has no level sees it.
class VIP_FreeExpButton : public Component {
public:
	void GiveTokens();

private:
	void enabled() override;
	void followLevel();

	FIELDS(VIP_FreeExpButton)
	OPERATIONS(VIP_FreeExpButton, GiveTokens)
};
