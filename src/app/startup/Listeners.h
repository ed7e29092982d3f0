#pragma once

#include "engine/scene/Component.h"

// The floors below know no screen and only raise events. This makes the lasting screens that answer them, before
// anything can happen.
class Listeners : public Component {
public:
	static void wake();

private:
	void created() override { wake(); }

	FIELDS(Listeners)
};
