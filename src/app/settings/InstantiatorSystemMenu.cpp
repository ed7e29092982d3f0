/*
 * Copies the prefab under its own object once and shows that copy again later.
 */
#include "app/settings/InstantiatorSystemMenu.h"

LISTED(InstantiatorSystemMenu)

void InstantiatorSystemMenu::Show() {
	if (!m_instance) m_instance = copy(m_prefab, object());
	m_instance->Show();
}
