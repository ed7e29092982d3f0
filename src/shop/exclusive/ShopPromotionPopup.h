#pragma once

#include "engine/base/DateTime.h"
#include "frame/screens/Window.h"

class PurseWait;
class SKUButton;

// Offers packs of an event's materials to who leaves its shop: once in the event's course, and once in its last days.
// It waits for a purse that holds enough.
class ShopPromotionPopup : public Window {
public:
	// The player has closed the shop of the current event.
	static void eventShopClosed();
	// Moves the record of closings on, and tells whether this one is followed by the offer.
	static bool recordClosing(DateTime& closedTime, DateTime lastDays, DateTime end);

private:
	bool canPayForOne() const;
	void created() override;
	void opened() override;
	void closeWithTheEvent();
	void showPacks();

	std::vector<Ref<SKUButton>> m_skuButtons; // each on a GeneralPack
	std::vector<Ref<PurseWait>> m_waits;      // one for each

	FIELDS(ShopPromotionPopup, m_skuButtons, m_waits)
};
