/*
 * Puts a hero in a given look on display and captions it with the season's gem or, when the look
 * has no season, with a number.
 */
#include "heroes/popups/LookDisplay.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "events/EventSettings.h"
#include "heroes/definitions/CatType.h"

#include <algorithm>

LISTED(LookDisplay)

void LookDisplay::show(const CatType& type, const std::string& spritePackId, bool isFaded) {
	destroyCurrent();
	catType = type.typeId;
	spritePack = spritePackId;
	// Takes no arguments, so the type and the look have to be in the members before it runs.
	createCat();
	if (isFaded) m_cat->m_catMaterial = m_fadeMaterial;
	describe(type, type.GetOutfitFromName(spritePackId));
}

void LookDisplay::describe(const CatType& type, Ref<CatOutfit> look) {
	const auto* season = EventSettings::instance().GetEventGem(look->eventID);
	// A rank of 5 is shown as number 3, and a rank of 0 as number 1.
	const int number = std::clamp(static_cast<int>(type.rank), 1, 3); // of the looks that come with the ranks
	m_rankText->setText(season ? ReadXML::getString(ReadXML::Game, "game_outfit")
	                           : filled(ReadXML::getString(ReadXML::Game, "game_outfitNumber"), number));
	m_outfitEventMarker->object()->setActive(season != nullptr);
	if (season) m_outfitEventMarker->setSprite(season->m_rarityGem);
}
