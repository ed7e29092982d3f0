#pragma once

#include "rewards/inventory/ResourceInventory.h"

// Opens and closes the inventory at a button of its screen. It is made when it is first asked for.
class InstantiatorResourceInventory : public Component {
public:
	void Show(Ref<Object> button);

private:
	Lazy<ResourceInventory> m_prefab;

	FIELDS(InstantiatorResourceInventory, m_prefab)
	OPERATIONS(InstantiatorResourceInventory, Show)
};
