#pragma once

#include "events/butterfly/ButterflyPopup.h"

class PlayerCatPartDisplayCase;

// The player's own avatar, trying on what the pedlar has brought.
class ButterflyPlayerItemPopup : public ButterflyPopup {
	Ref<ShopItem> present() override;
	void bought() override;

	Ref<PlayerCatPartDisplayCase> m_playerCat;

	FIELDS(ButterflyPlayerItemPopup, m_playerCat)
};
