/*
 * Fills a hero's card from a shop item. The item's catID leads to the hero's type at Epic rank,
 * which gives the skills and the trait, while the title and the figure come from the item itself.
 */
#include "events/shop/offers/EventCatHolder.h"

#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "hall/showcase/CatBoxCatGenerator.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatType.h"
#include "heroes/view/CatTrait.h"
#include "shop/ShopItem.h"

LISTED(EventCatHolder)

void EventCatHolder::show(const ShopItem& item) {
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(
	    CatType::idAt(ZevUtil::getStartString(item.catID), CatSettings::Rank::Epic));
	m_name->setText(filled(ReadXML::getString(ReadXML::Game, "menu_event_getHero"), item.getTitle()));
	// The type must have at least two skills and one trait.
	m_skill1->setSprite(type->skills.at(0)->sprite);
	m_skill2->setSprite(type->skills.at(1)->sprite);
	m_trait->show(*type->traits.at(0), true);
	m_figure->catType = item.catID;
	m_figure->createCat();
}
