/*
 * Copies the inventory under its own object on first use, then toggles that copy.
 */
#include "app/inventory/InstantiatorResourceInventory.h"

LISTED(InstantiatorResourceInventory)

void InstantiatorResourceInventory::Show(Ref<Object> button) {
	if (!m_prefabInstance) m_prefabInstance = copy(m_prefab, object());
	m_prefabInstance->toogle(button);
}
