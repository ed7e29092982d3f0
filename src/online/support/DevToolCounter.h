#pragma once

#include "engine/scene/Object.h"

// Shows the way to the support console after eleven taps on the version, where there is a server with a keeper.
class DevToolCounter : public Component {
public:
	void IncreaseDevToolCounter();

private:
	Ref<Object> m_DevToolButton;
	int m_devToolCounter = 0;

	FIELDS(DevToolCounter, m_DevToolButton)
	OPERATIONS(DevToolCounter, IncreaseDevToolCounter)
};
