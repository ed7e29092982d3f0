#pragma once

#include "engine/assets/Lazy.h"
#include "frame/screens/PopupInstantiator.h"
#include "shop/exclusive/ExclusiveShop.h"

// The exclusive shop as the ShopManager sees it. Its tabs go by the names of ExclusiveShop::ExclusiveTab.
class InstantiatorExclusiveShop : public PopupInstantiator {
public:
	bool Show(const std::string& tab) override;
	void Hide(bool showingOther) override;
	// Whether the player holds a shard, which opens an outfit box for nothing.
	bool ShowNotification() override;

private:
	void shopClosed() { PopupInstantiator::Hide(false); }

	Lazy<ExclusiveShop> m_prefab;

	FIELDS(InstantiatorExclusiveShop, m_prefab)
};
