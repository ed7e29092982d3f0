/*
 * Compares the purse with a product's price and counts down to the moment when it will hold
 * enough.
 */
#include "shop/purchase/PurseWait.h"

#include "frame/widgets/CountdownLabel.h"
#include "services/store/Purse.h"
#include "services/store/StorePrices.h"

LISTED(PurseWait)

void PurseWait::showFor(const std::string& product, Action<> isEnough) {
	const Purse purse = Purse::open();
	// An unknown price counts as 0, which leaves nothing to wait for.
	const int price = StorePrices::instance().price(product).value_or(0);
	const bool isShort = purse.cents() < price;
	object()->setActive(isShort);
	// If there is enough already, isEnough is not called.
	if (isShort) find<CountdownLabel>()->countTo(purse.holdsFrom(price), std::move(isEnough));
}
