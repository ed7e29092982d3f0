/*
 * Lists the cards and the subscription, and sends a pressed one to the purchase popup, whose
 * callback hides the shop. The list is built anew on opening, when the screen stack changes and
 * when the purchaser has finished starting, so that it follows what the player owns.
 */
#include "shop/cards/SubscriptionsMenu.h"

#include "core/Player.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/WhileShown.h"
#include "quests/reputation/GuildStanding.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"
#include "shop/cards/TokenMonthlyCardManager.h"
#include "shop/exclusive/GeneralPack.h"
#include "shop/purchase/PopupDisplayCase.h"

LISTED(SubscriptionsMenu)

void SubscriptionsMenu::Show() {
	Menu::Show();
	CheckGemCards();
	WhileShown::listen(page(), ScreenStack::instance().OnChanged, this, &SubscriptionsMenu::CheckGemCards);
	WhileShown::listen(page(), Purchaser::OnInitializeComplete, this, &SubscriptionsMenu::CheckGemCards);
}

void SubscriptionsMenu::CheckGemCards() {
	// Works on a copy, as the erase below must leave m_SKUS whole for the time when the guilds are
	// unlocked.
	std::vector<std::string> offered = m_SKUS;
	if (!GuildStanding::areGuildsUnlocked()) std::erase(offered, TokenMonthlyCardManager::SKU);
	const auto fill = [](GeneralPack& card, Ref<ShopItem> item) {
		card.show(item);
		const bool isSubscription = item->productType == ShopItem::Productype::Subscription; // it can be ended there
		// Other items can't be pressed while they are owned, but a subscription stays open to its
		// owner.
		card.find<Button>()->setInteractable(isSubscription || !item->isOwnedAlready());
	};
	m_cards->show<GeneralPack>(ShopDatabase::LoadItemsByName(offered), fill, {this, &SubscriptionsMenu::BuyButton});
}

void SubscriptionsMenu::BuyButton(Ref<ShopItem> item) {
	lazy<PopupDisplayCase>()->Show(item, {this, &SubscriptionsMenu::PurchaseCompleteCallback});
}

void SubscriptionsMenu::PurchaseCompleteCallback() { m_shop->Hide(); }
