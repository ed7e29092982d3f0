#pragma once

#include "shop/ads/buttons/AdsButton.h"

class MaterialConverter;

// Ends the market's running exchange at once. The market decides when the button is seen.
class AdsButton_Converter : public AdsButton {
	std::string adId() const override { return "Converter"; }
	bool isDue() const override;
	bool isOffered() const override { return true; }
	void give() override;

	Ref<MaterialConverter> m_materialConverter;

	FIELDS(AdsButton_Converter, m_materialConverter)
};
