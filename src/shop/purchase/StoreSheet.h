#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "services/store/LocalStore.h"

// The store's own question before anything is bought for money. Closing it in any way says no.
class StoreSheet : public Window {
public:
	using Window::Show;
	void Show(const LocalStore::Order& order);
	void Accept();

private:
	void closed() override { LocalStore::instance().cancel(); }

	Ref<Label> m_itemText, m_priceText;

	FIELDS(StoreSheet, m_itemText, m_priceText)
	OPERATIONS(StoreSheet, Accept)
};
