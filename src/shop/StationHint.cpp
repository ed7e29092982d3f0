#include "shop/StationHint.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"

namespace {
const char* textFor(RewardEnum material) {
	switch (material) {
	case RewardEnum::Wood:
	case RewardEnum::RareWood:
		return "tooltip_enlarge_wood";
	case RewardEnum::Metal:
	case RewardEnum::RareMetal:
		return "tooltip_enlarge_metal";
	default:
		return "tooltip_enlarge_cloth";
	}
}
} // namespace

std::string StationHint::of(const std::vector<QuestMaterial>& costs) {
	for (const auto& [material, cost] : costs) {
		const int room = Player::instance().garrison.capacity(material);
		if (cost > room)
			return filled(ReadXML::getString(ReadXML::Game, textFor(material)), ZevUtil::displayNumber(room));
	}
	return "";
}
