/*
 * Compares costs in their given order with the garrison's capacity and words a hint for the first
 * that exceeds it, passing over materials that have no text.
 */
#include "shop/StationHint.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"

namespace {
// Null for what no station makes.
const char* textFor(RewardEnum material) {
	switch (material) {
	case RewardEnum::Wood:
	case RewardEnum::RareWood:
		return "tooltip_enlarge_wood";
	case RewardEnum::Metal:
	case RewardEnum::RareMetal:
		return "tooltip_enlarge_metal";
	case RewardEnum::Cloth:
	case RewardEnum::RareCloth:
		return "tooltip_enlarge_cloth";
	default:
		return nullptr;
	}
}
} // namespace

std::string StationHint::of(const std::vector<QuestMaterial>& costs) {
	for (const auto& [material, cost] : costs) {
		const char* const text = textFor(material);
		const int room = Player::instance().garrison.capacity(material);
		// With room for 500, a cost of 500 still fits and 501 gives the hint, which quotes the
		// 500.
		if (text && cost > room) return filled(ReadXML::getString(ReadXML::Game, text), ZevUtil::displayNumber(room));
	}
	return "";
}
