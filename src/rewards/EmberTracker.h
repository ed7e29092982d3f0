#pragma once

#include "frame/widgets/RowList.h"
#include "rewards/ResourceInventoryItem.h"

// The embers that the player has, beside the heroes that need them to rise in rank.
class EmberTracker : public Component {
public:
	void setMaterials() { ResourceInventoryItem::show(m_materialOrder, *m_itemList); }

private:
	void created() override { setMaterials(); }

	std::vector<RewardEnum> m_materialOrder;
	Ref<RowList> m_itemList;

	FIELDS(EmberTracker, m_materialOrder, m_itemList)
	OPERATIONS(EmberTracker, setMaterials)
};
