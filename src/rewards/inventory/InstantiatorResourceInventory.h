#pragma once

#include "rewards/inventory/ResourceInventory.h"

// Opens and closes the inventory at a button of any screen. It is made when the first one asks for it.
class InstantiatorResourceInventory : public Component {
public:
	// The creator of the current scene.
	static inline Ref<InstantiatorResourceInventory> instance;

	void Show(Ref<Object> button);

private:
	void created() override { instance = this; }

	Lazy<ResourceInventory> m_prefab;

	FIELDS(InstantiatorResourceInventory, m_prefab)
	OPERATIONS(InstantiatorResourceInventory, Show)
};
