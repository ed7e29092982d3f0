#pragma once

#include "events/shop/EventShopTab.h"
#include "shop/screen/ShopPanel.h"

class AlchemyFormula;
class CountdownLabel;
class MenuTabManager;

// The shop of the live event. It is built anew for each visit, and closes when its event ends.
class EventShopPanel : public ShopPanel {
public:
	// On the first tab, as also where the event hasn't the one that is asked for. An event must be live.
	void Show() override { ShowFromEnum({}); }
	void ShowFromEnum(std::optional<EventShopTabType> tabType);

	void BannerClicked();

private:
	void Setup();
	void takeStock();
	void TimerTick();
	void ActivateTab(int index);
	void Refresh();
	void showBanner();
	void showEggs();
	void DisplayCaseClicked(Ref<ShopItem> item);
	void SendToAlchemy(const AlchemyFormula* egg);

	Ref<MenuTabManager> m_tabBar;
	Ref<Label> m_title;
	Ref<CountdownLabel> m_displayTimer; // until more heroes come
	Ref<Object> m_EventPackOffer;
	Ref<Label> m_offerPrice;
	Ref<Object> m_rouletteNotif;
	std::vector<Ref<RowList>> m_eggs; // in the order of DisplayCaseTypes

	std::string m_eventName;
	std::vector<Ref<EventShopTab>> m_tabs;
	Ref<EventShopTab> m_currentEventTab;
	Ref<RowList> m_currentGrid;

	FIELDS(EventShopPanel, m_tabBar, m_title, m_displayTimer, m_EventPackOffer, m_offerPrice, m_rouletteNotif, m_eggs)
	OPERATIONS(EventShopPanel, BannerClicked)
};
