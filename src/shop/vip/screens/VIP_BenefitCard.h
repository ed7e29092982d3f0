#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

// One thing that a VIP level brings: a picture, a few words, and for most how much.
class VIP_BenefitCard : public Component {
public:
	// "+8", "+25%". The whole card is hidden where nothing is added.
	void showBonus(double amount, std::string_view unit = "");
	void SetBenefitImage(Ref<Sprite> sprite) { m_image->setSprite(sprite); }
	void SetDescription(const std::string& text) { m_description->setText(text); }

private:
	Ref<Image> m_image;
	Ref<Label> m_description, m_modifierText;

	FIELDS(VIP_BenefitCard, m_image, m_description, m_modifierText)
};
