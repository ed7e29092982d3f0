/*
 * Shows today's soul reward with its day, picture and tooltip, or hides the display when there is
 * none. It refreshes as soon as it is enabled and again on timer ticks, so a display left open
 * follows the change of day.
 */
#include "quests/tools/DailySoulDisplay.h"

#include "core/ExternalTimer.h"
#include "core/rewards/RewardManager.h"
#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"
#include "frame/tooltips/TooltipTrigger.h"
#include "frame/widgets/WhileShown.h"

LISTED(DailySoulDisplay)

void DailySoulDisplay::enabled() {
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &DailySoulDisplay::refresh); // midnight may pass
	refresh();
}

void DailySoulDisplay::refresh() {
	const SoulInfo* today = RewardManager::getTodaySoul();
	m_parent->setActive(today != nullptr);
	if (!today) return;
	const bool isGem = today->m_soulType == RewardEnum::Gem;
	m_text->setText(ReadXML::getString(ReadXML::Game, joined("menu_qb_", today->m_day)));
	m_image->setSprite(SpriteManager::instance().getReward(today->m_soulType));
	// Everything that isn't a gem gets the ember tooltip.
	m_tooltip->triggerString = ReadXML::getString(ReadXML::Game, isGem ? "tooltip_dailygems" : "tooltip_dailyember");
}
