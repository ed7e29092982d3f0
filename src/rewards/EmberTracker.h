#pragma once

#include "frame/widgets/RowList.h"
#include "rewards/ResourceInventoryItem.h"

// The embers that the player has, beside the heroes that need them to rise in rank. Each item follows its own amount.
class EmberTracker : public Component {
	void created() override { ResourceInventoryItem::show(m_materialOrder, *m_itemList); }

	std::vector<RewardEnum> m_materialOrder;
	Ref<RowList> m_itemList;

	FIELDS(EmberTracker, m_materialOrder, m_itemList)
};
