/*
 * Fills the panel beside a hero on sale: it hides for heroes outside the live event, and otherwise
 * shows how much of the full boost the player has and a text chosen by that count.
 */
#include "events/checklist/buff/EventCatBuffBar.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "events/checklist/buff/EventCatBuff.h"

LISTED(EventCatBuffBar)

void EventCatBuffBar::Init(const std::string& catID) {
	const bool boosts = ZevrinEventManager::isAnyEventLive() && std::ranges::count(EventCatBuff::heroes(), catID) > 0;
	object()->setActive(boosts);
	if (!boosts) return;
	m_description->setText(description(catID));
	m_fillBar->UpdateBar(EventCatBuff::share(), "");
	m_barMaterial->setSprite(EventCatBuff::materialIcon());
}

std::string EventCatBuffBar::description(const std::string& catID) const {
	const auto text = [](const std::string& id) { return ReadXML::getString(ReadXML::Game, id); };
	const int owned = EventCatBuff::CheckIAPCatsBought();
	// Tested before ownership, so a player with the full boost reads this even at a hero they own.
	if (owned == EventCatBuff::MAX_CATS) return text("eventBuff_maxReached");
	if (Player::instance().cats.isCatCollected(catID)) return text("eventBuff_heroBought");
	// With MAX_CATS at 2, owned is 0 or 1 by now, and so is the key's ending.
	return joined(text("eventBuff_desc1"), "\n", text(joined("eventBuff_desc2_", owned)));
}
