#pragma once

#include "events/EventGoods.h"
#include "frame/screens/Window.h"

#include <optional>

class RowList;
class ShopItem;

ENUM(EventBundleType, Cat, Outfit, Material, Shop)

// Lists what the live event sells of one sort, each with a button that goes straight to the store. It closes after a
// purchase, and with its event.
class EventPopup : public Window {
public:
	// What the live event has of that sort now; nothing without an event.
	static std::optional<CurrentEventBundle> onOffer(EventBundleType type);

	void Show() override;

private:
	virtual void showOn(Object& card, Ref<ShopItem> item) = 0;
	void closeWithTheEvent();

	EventBundleType m_bundleType = EventBundleType::Cat;
	Ref<RowList> m_cards; // each with an SKUButton

	FIELDS(EventPopup, m_bundleType, m_cards)
};

// Its cards are EventCatHolders.
class EventCatPopup : public EventPopup {
	void showOn(Object& card, Ref<ShopItem> item) override;

	FIELDS(EventCatPopup)
};

// Its cards are GeneralPacks.
class EventMaterialPopup : public EventPopup {
	void showOn(Object& card, Ref<ShopItem> item) override;

	FIELDS(EventMaterialPopup)
};
