#include "frame/display/ColorManager.h"

#include "engine/assets/Assets.h"

LISTED(ColorManager)

ColorManager& ColorManager::instance() {
	static const Ref<ColorManager> manager = Assets::find<ColorManager>("ColorManager");
	return *manager;
}

Color ColorManager::GetColor(std::string_view colorString) const {
	const auto found = std::ranges::find(colors, colorString, &ZevrinColor::colorName);
	if (found != colors.end()) return found->color;
	Log::error("ColorManager.GetColor() -- Could not find ZevrinColor. Returning Default.");
	return colors.empty() ? Color::black : colors.front().color;
}
