#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

// How much the player has of something. The number's colour tells when no more fits in.
class ResourceInventoryItem : public Component {
public:
	void setMaterial(RewardEnum material, Ref<Sprite> sprite);
	void setAmount(int amount);

	RewardEnum material() const { return m_material; }
	int amount() const { return m_amount; }

	// Shows what the player has of each kind, in the same order. There has to be an item for each.
	static void show(const std::vector<RewardEnum>& kinds, const std::vector<Ref<ResourceInventoryItem>>& items,
	                 std::string_view screen);
	void showOwned(RewardEnum material);

private:
	void updateColor();

	Ref<Image> m_image, m_shadow;
	Ref<Label> m_amountText;
	Color m_fullColor{1, 0, 0, 1}, m_standardColor;

	RewardEnum m_material = RewardEnum::RareMetal;
	int m_amount = 0;

	FIELDS(ResourceInventoryItem, m_image, m_shadow, m_amountText, m_fullColor, m_standardColor)
};
