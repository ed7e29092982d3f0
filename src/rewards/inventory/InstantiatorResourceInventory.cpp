/*
 * Forwards the button to toogle, which decides between opening and closing.
 */
#include "rewards/inventory/InstantiatorResourceInventory.h"

LISTED(InstantiatorResourceInventory)

void InstantiatorResourceInventory::Show(Ref<Object> button) { m_prefab->toogle(button); }
