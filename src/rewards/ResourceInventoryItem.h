#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

class RowList;

// How much the player has of something, always up to date: a change is counted up or down in view. The number's colour
// tells when no more fits in.
class ResourceInventoryItem : public Component {
public:
	void showOwned(RewardEnum material);
	// Makes an item for each kind, in the same order.
	static void show(const std::vector<RewardEnum>& kinds, RowList& items);

	RewardEnum material() const { return m_material; }
	int amount() const { return m_amount; }

private:
	void created() override;
	void enabled() override { showOwned(m_material); }
	void bindToPlayer();
	void amountChanged(RewardEnum material, int difference);
	Task Count(int to);
	void write(int amount);
	Color fullColor() const;

	Ref<Image> m_image, m_shadow;
	Ref<Label> m_amountText;
	Color m_fullColor{1, 0, 0, 1}, m_rareFullColor{1, 0, 0, 1}, m_standardColor;
	RewardEnum m_material = RewardEnum::RareMetal;

	int m_amount = 0; // as it is written now
	Ref<RunningTask> m_counting;
	bool m_isBound = false;

	FIELDS(ResourceInventoryItem, m_image, m_shadow, m_amountText, m_fullColor, m_rareFullColor, m_standardColor,
	       m_material)
};
