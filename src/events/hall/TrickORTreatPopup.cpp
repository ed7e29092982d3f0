/*
 * Puts the visitor's question and carries out the answer. Both answers end in leave, which sends
 * the visitor away, closes the window and announces the outcome. A treat keeps the next visitor
 * off for 8 hours, a trick for 4.
 */
#include "events/hall/TrickORTreatPopup.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Random.h"
#include "events/hall/InstantiatorTrickOrTreatPopup.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"

LISTED(TrickORTreatPopup)

namespace {
// In the order in which the statistics count them.
constexpr std::array treats{RewardEnum::Halloween_Bat, RewardEnum::Halloween_Bones, RewardEnum::Halloween_Pumpkin};
// The button asks for more of each kind than a visitor takes, so GiveTreat leaves some of each
// over.
constexpr int treatsToOwn = 26, mostTreatsTaken = 20; // of each
} // namespace

void TrickORTreatPopup::Show() {
	Window::Show();
	const auto hasEnough = [](RewardEnum treat) { return Player::instance().garrison.amount(treat) >= treatsToOwn; };
	m_treatButton->setInteractable(std::ranges::all_of(treats, hasEnough));
}

void TrickORTreatPopup::GiveTreat() {
	Player& player = Player::instance();
	for (std::size_t kind = 0; kind < treats.size(); ++kind) {
		// Drawn anew for each kind, so one visitor may take many bats and no bones.
		const int taken = Random::shared().range(0, mostTreatsTaken + 1);
		player.stats().events.givenTreats[kind] += taken;
		player.garrison.add(treats[kind], -taken);
	}
	const auto& given = player.stats().events.givenTreats;
	Log::info("Give Treats {", given[0], ",", given[1], ",", given[2], "}");
	leave(8, "tooltip_treat");
}

void TrickORTreatPopup::GetTricked() {
	using Trick = InstantiatorTrickOrTreatPopup::Trick;
	// COUNT stands last in the enum, so it bounds the draw to the real tricks.
	const auto trick = static_cast<Trick>(Random::shared().range(0, static_cast<int>(Trick::COUNT)));
	// The trick goes before leave, whose save then includes what it changed in the statistics,
	// such as the stations blocked by vines.
	InstantiatorTrickOrTreatPopup::instance->play(trick);
	leave(4, "tooltip_trick" + enumText(trick));
}

void TrickORTreatPopup::leave(int coolDownHours, const std::string& parting) {
	constexpr float framesToRead = 240;
	InstantiatorTrickOrTreatPopup::instance->sendVisitorAway(coolDownHours);
	Hide();
	GlobalErrorTooltipManager::instance().announce(ReadXML::getString(ReadXML::Game, parting), framesToRead);
}
