#pragma once

#include "shop/previews/UpgradeDisplayCase.h"

// The fortress before and after an upgrade: how many heroes may live in it.
class FortressDisplayCase : public UpgradeDisplayCase {
public:
	void initialize(int upLevel) override;

private:
	std::vector<Ref<Label>> m_slotTexts; // now, and then

	FIELDS(FortressDisplayCase, m_slotTexts)
};
