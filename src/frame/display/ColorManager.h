#pragma once

#include "engine/assets/Assets.h"
#include "engine/base/Color.h"

#include <string>
#include <vector>

class Label;

// The colours that the game's code gives to texts and buttons, by their names.
class ColorManager : public Asset {
public:
	static const ColorManager& instance() { return Assets::settings<ColorManager>(); }

	// An unknown name gives the first colour.
	Color GetColor(std::string_view colorString) const;
	// Colours a price. While the player can't pay it, the button that it stands on is grey too, though it takes taps.
	static void showPrice(Label& price, bool canPay);
	// Of a price or a cost: red while the player can't pay it.
	static Color priceColor(bool canPay) { return instance().GetColor(canPay ? "text_white" : "text_button_red"); }

private:
	struct ZevrinColor {
		std::string colorName = "col_black";
		Color color;
		FIELDS(ZevrinColor, colorName, color)
	};
	std::vector<ZevrinColor> colors;

	FIELDS(ColorManager, colors)
};
