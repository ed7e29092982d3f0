#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/scene/Component.h"

class RowList;

// The save editor's page of currencies and materials: a field for each authored group, then one for each event.
class MaterialSaveEditorManager : public Component {
public:
	struct RewardEnumBundle {
		std::string headline;
		std::vector<RewardEnum> rewardTypes;

		FIELDS(RewardEnumBundle, headline, rewardTypes)
	};

	void BuyBundle(std::string productId);

private:
	void started() override;

	std::vector<RewardEnumBundle> m_materials;
	Ref<RowList> m_cardHolder;

	FIELDS(MaterialSaveEditorManager, m_materials, m_cardHolder)
	OPERATIONS(MaterialSaveEditorManager, BuyBundle)
};
