#pragma once

#include "engine/interface/Raycaster.h"
#include "frame/StateManager.h"
#include "frame/sound/Sound.h"
#include "frame/widgets/RowList.h"
#include "rewards/ResourceInventoryItem.h"

// All that the player has in store, and what the season brings. It pops out beside the button that opens it, over any
// screen.
class ResourceInventory : public Component {
public:
	void Show(Ref<Object> button);
	void Hide();
	void toogle(Ref<Object> button);
	// What the player has now.
	void setMaterials();

private:
	void placeBeside(Object& button);
	void setEventMaterials();

	Ref<Object> m_parent, m_boxParent;
	std::vector<RewardEnum> m_materialOrder;
	Ref<RowList> m_itemList, m_eventItems;
	Ref<Raycaster> m_raycaster;
	Ref<Sound> m_showSound;

	bool m_isOpen = false;
	StateEnum prevState = StateEnum::Mainhall;

	FIELDS(ResourceInventory, m_parent, m_boxParent, m_materialOrder, m_itemList, m_eventItems, m_raycaster,
	       m_showSound)
	OPERATIONS(ResourceInventory, Hide, toogle)
};
