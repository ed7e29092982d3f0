#include "frame/tooltips/TooltipTrigger.h"

#include "core/Player.h"
#include "engine/interface/RectGraphic.h"
#include "frame/texts/ReadXML.h"
#include "frame/tooltips/TooltipManager.h"

LISTED(TooltipTrigger)

void TooltipTrigger::created() {
	TutorialManager& tutorial = Player::instance().tutManager;
	if (!tutorial.m_isTutorial) return;
	find<RectGraphic>()->setTakesTaps(false);
	tutorial.OnTutorialComplete.add(this, &TooltipTrigger::activateTooltip);
}

void TooltipTrigger::activateTooltip() { find<RectGraphic>()->setTakesTaps(true); }

void TooltipTrigger::clicked(Vec2 screenPoint) {
	TooltipManager::instance().Show(stringID.empty() ? triggerString : ReadXML::getString(stringID), screenPoint);
}
