#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"
#include "services/store/LocalStore.h"

class PurseWait;

// The store's own question before anything is bought for money: what the purse holds, and what will be left. For what
// it can't pay yet, a countdown stands in place of the rest. Closing the window in any way says no, and it closes with
// the window that sells the thing.
class StoreSheet : public Window {
public:
	using Window::Show;
	void Show(const LocalStore::Order& order);
	void Accept();

private:
	void closed() override { LocalStore::instance().cancel(); }
	void showPurse();

	Ref<Label> m_itemText, m_priceText, m_purseText, m_restText;
	Ref<Object> m_rest;
	Ref<PurseWait> m_wait;
	Ref<Button> m_yes;

	std::string m_product;

	FIELDS(StoreSheet, m_itemText, m_priceText, m_purseText, m_restText, m_rest, m_wait, m_yes)
	OPERATIONS(StoreSheet, Accept)
};
