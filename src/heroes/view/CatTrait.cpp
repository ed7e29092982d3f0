#include "heroes/view/CatTrait.h"

#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"

LISTED(CatTrait)

void CatTrait::show(const Trait& trait, bool isEarned) {
	m_traitImage->setSprite(trait.sprite);
	m_traitImage->setMaterial(SpriteManager::instance().greyUnless(isEarned));
	m_tooltipTrigger->triggerString = ReadXML::getString(ReadXML::Resources, trait.description);
}
