/*
 * Decides whether an icon takes taps, and answers a tap with a bubble beside it. The setup runs in
 * the callback of Player::bind, as it reads the tutorial's state.
 */
#include "frame/tooltips/TooltipTrigger.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/RectGraphic.h"
#include "frame/sound/TapSound.h"
#include "frame/tooltips/TooltipManager.h"

LISTED(TooltipTrigger)

void TooltipTrigger::created() {
	Player::bind(this, [this] {
		TutorialManager& tutorial = Player::instance().tutManager;
		find<RectGraphic>()->setTakesTaps(m_helpsInLessons || !tutorial.m_isTutorial);
		tutorial.OnTutorialComplete.add(this, &TooltipTrigger::activateTooltip);
	});
}

void TooltipTrigger::activateTooltip() { find<RectGraphic>()->setTakesTaps(true); }

void TooltipTrigger::clicked(Vec2 /*point*/) {
	// A stringID goes before triggerString, which is shown as it stands.
	TooltipManager::instance().Show(stringID.empty() ? triggerString : ReadXML::getString(stringID), object());
	TapSound::instance().play();
}
