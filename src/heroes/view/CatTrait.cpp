/*
 * Fills the picture of a trait, marks whether it is earned, and gives the tooltip the text of its
 * description.
 */
#include "heroes/view/CatTrait.h"

#include "core/texts/ReadXML.h"
#include "heroes/view/ShowLearned.h"

LISTED(CatTrait)

void CatTrait::show(const Trait& trait, bool isEarned) {
	m_traitImage->setSprite(trait.sprite);
	showLearned(*m_traitImage, isEarned);
	m_tooltipTrigger->triggerString = ReadXML::getString(ReadXML::Resources, trait.description);
}
