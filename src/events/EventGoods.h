#pragma once

#include "avatar/CustomizePart.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextId.h"
#include "engine/draw/Sprite.h"

// Shop items that come on offer together. Its dates lie within its event, in whatever year.
struct CurrentEventBundle {
	// TimeGated: from its start on. TimeRestricted: from its start up to the midnight that begins its end day.
	CLASS_ENUM(BundleStatus, Available, Unavailable, TimeGated, TimeRestricted)

	std::vector<std::string> m_shopItems;
	std::vector<Ref<Sprite>> m_bundleSprites;
	std::string m_subEventId; // the phase that must have begun
	BundleStatus m_status = BundleStatus::Available;
	int m_startDay = 1, m_startMonth = 1;
	int m_endDay = 1, m_endMonth = 1;

	FIELDS(CurrentEventBundle, m_shopItems, m_bundleSprites, m_subEventId, m_status, m_startDay, m_startMonth, m_endDay,
	       m_endMonth)
};

// A tab of the event's shop.
struct CurrentEventCategory {
	Ref<Sprite> m_shopBanner;
	TextId m_bannerStringID;
	std::string m_bannerDealSku; // the product that the banner offers, if any
	std::string m_subEventId;    // the phase that opens it
	std::vector<CurrentEventBundle> m_categoryBundles;

	FIELDS(CurrentEventCategory, m_shopBanner, m_bannerStringID, m_bannerDealSku, m_subEventId, m_categoryBundles)
};

// A part of the avatar that an event shows off.
struct FeaturedPlayerItem {
	std::string stringID;
	CustomizePart partType = CustomizePart::Outfit;
	Ref<Sprite> buttonSprite;
	std::string m_subEventId; // the phase that must have begun

	FIELDS(FeaturedPlayerItem, stringID, partType, buttonSprite, m_subEventId)
};

// All that one kind of event sells.
struct EventGoods {
	std::string m_kind;
	Ref<Sprite> m_shopIcon;
	CurrentEventCategory m_catCategory, m_outfitCategory, m_materialCategory, m_outfitBundleCategory,
	    m_subEventCategory;
	std::vector<FeaturedPlayerItem> m_featuredPlayerItems;
	std::vector<Ref<Sprite>> m_featuredEggs;

	FIELDS(EventGoods, m_kind, m_shopIcon, m_catCategory, m_outfitCategory, m_materialCategory, m_outfitBundleCategory,
	       m_subEventCategory, m_featuredPlayerItems, m_featuredEggs)
};

// The goods of all events. An event finds its own with goods().
class EventGoodsSettings : public Asset {
public:
	static const EventGoodsSettings& instance() { return Assets::settings<EventGoodsSettings>(); }
	// Empty for a kind that sells nothing.
	const EventGoods& of(std::string_view kind) const;

	std::vector<EventGoods> m_events;

	FIELDS(EventGoodsSettings, m_events)
};
