#pragma once

#include "shop/previews/UpgradeDisplayCase.h"

// A station before and after an upgrade: how fast it works and how much the stores hold.
class FarmingStationDisplayCase : public UpgradeDisplayCase {
public:
	void initialize(int upLevel) override;

private:
	std::vector<Ref<Label>> m_rateTexts;    // now, and then
	std::vector<Ref<Label>> m_storageTexts; // the same of the common material, then of the rare one

	FIELDS(FarmingStationDisplayCase, m_rateTexts, m_storageTexts)
};
