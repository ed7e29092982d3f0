#pragma once

#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"
#include "rewards/ResourceInventoryItem.h"

// All that the player has in store, and what the season brings. It pops out beside the button that opens it, over any
// screen.
class ResourceInventory : public Window {
public:
	using Window::Show;
	void Show(Ref<Object> button);
	void Hide() override;
	void toogle(Ref<Object> button);

private:
	void setMaterials();
	void setEventMaterials();
	void placeBeside(Object& button);

	Ref<Object> m_boxParent;
	std::vector<RewardEnum> m_materialOrder;
	Ref<RowList> m_itemList, m_eventItems;
	Ref<Object> m_leftovers; // tells of goods of other seasons

	FIELDS(ResourceInventory, m_boxParent, m_materialOrder, m_itemList, m_eventItems, m_leftovers)
};
