#pragma once

#include "shop/purchase/ItemPreview.h"

class PlayerCatPartDisplayCase;

// The player's own avatar, trying on the one part that an item unlocks.
class PlayerCatPartDisplayCaseImage : public ItemPreview {
public:
	void show(const ShopItem& item) override;

protected:
	// By an id such as "playercat_outfit_Beekeeper_Yellow".
	void DisplayPlayerCatPart(const std::string& unlockableId);

private:
	Ref<PlayerCatPartDisplayCase> m_displayCase;

	FIELDS(PlayerCatPartDisplayCaseImage, m_displayCase)
};
