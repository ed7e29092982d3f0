/*
 * Shows the pages whose m_tabType is the wanted tab and hides the others, so pages may share a
 * tab.
 */
#include "online/alliance/AllianceTabMenu.h"

LISTED(AllianceTabMenu)
LISTED(AllianceTab)

void AllianceTabMenu::ShowTab(Tabs tab) {
	for (const Ref<AllianceTab>& menu : m_menues) {
		if (menu->m_tabType == tab) {
			menu->Show();
		} else {
			menu->Hide();
		}
	}
}

void AllianceTabMenu::HideAll() {
	for (const Ref<AllianceTab>& menu : m_menues) menu->Hide();
}
