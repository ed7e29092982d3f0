#pragma once

#include "engine/interface/Label.h"

// Writes on a label what something costs in the store.
class LocalizePrice : public Component {
public:
	void SetPrice();

private:
	void created() override;

	std::string m_sku; // the store's id
	Ref<Label> m_text;
	bool m_shavedPriceMultiplierToggle = false; // what it cost before seven tenths were taken off

	FIELDS(LocalizePrice, m_sku, m_text, m_shavedPriceMultiplierToggle)
};
