#pragma once

#include "engine/interface/Label.h"
#include "events/EventGoods.h"
#include "events/ZevrinEventManager.h"
#include "shop/ShopItem.h"

class CountdownLabel;
class ImageSwitcher;

ENUM(EventShopTabType, PremiumCats, GemCats, CatOutfits, PlayerCatItems, Materials, AlchemyEggs, Roulette, SubEvent)

// A tab of the event's shop: which of the event's goods it lists, and under which banner.
class EventShopTab : public Component {
public:
	// Takes stock, and hides a tab of which this event has nothing.
	void Setup(const ZevrinEventManager::CurrentEvent& event);
	// What was to come has come since then.
	bool hasMoreToSell() const;
	// In the order of their priority.
	std::vector<Ref<ShopItem>> items() const;
	// What the banner sells, unless the player has it.
	Ref<ShopItem> bannerItem() const;

	EventShopTabType m_tabType = EventShopTabType::PremiumCats;
	Ref<Sprite> m_bannerSprite; // both unless the event has its own
	TextId m_bannerString;
	TextId m_offerString;               // takes its place while the banner sells something
	std::optional<DateTime> nextBundle; // when more heroes come

private:
	bool fill(const ZevrinEventManager::CurrentEvent& event);
	bool take(const CurrentEventCategory& category, const ZevrinEventManager::CurrentEvent& event);
	void takeAvatarParts(const ZevrinEventManager::CurrentEvent& event);
	void SetNextCatBundle(const ZevrinEventManager::CurrentEvent& event);

	Ref<ImageSwitcher> m_icon;
	Ref<Label> m_tabName;
	Ref<CountdownLabel> m_tabTimer; // until the event ends

	std::vector<std::string> m_shopItems;
	std::string m_bannerSKU;

	FIELDS(EventShopTab, m_tabType, m_bannerSprite, m_bannerString, m_offerString, m_icon, m_tabName, m_tabTimer)
};
