#pragma once

#include "events/shop/offers/CatBundle.h"
#include "hall/alchemy/AlchemyFormula.h"

// Leads from a hero's offer to a formula of the alchemists, for who would rather craft than pay.
class AlchemyItemButton : public Component {
public:
	void OnButtonPress();

private:
	Ref<CatBundle> m_catBundleParent;
	CraftableTab m_tab = CraftableTab::CatEgg;
	std::string m_item; // the formula's name

	FIELDS(AlchemyItemButton, m_catBundleParent, m_tab, m_item)
	OPERATIONS(AlchemyItemButton, OnButtonPress)
};
