/*
 * Finds colours by name in a list that is searched from the front, so the first of two equal names
 * wins.
 */
#include "frame/display/ColorManager.h"

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"

LISTED(ColorManager)

Color ColorManager::GetColor(std::string_view colorString) const {
	const auto found = std::ranges::find(colors, colorString, &ZevrinColor::colorName);
	if (found != colors.end()) return found->color;
	Log::error("ColorManager.GetColor() -- Could not find ZevrinColor. Returning Default.");
	return colors.empty() ? Color::black : colors.front().color;
}

void ColorManager::showPrice(Label& price, bool canPay) {
	price.setColor(priceColor(canPay));
	// The price has to lie under a Button, as the result is used without a check.
	price.object()->findAbove<Button>()->setWithinReach(canPay);
}
