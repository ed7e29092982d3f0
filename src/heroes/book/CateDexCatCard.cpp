/*
 * Draws one hero on a card of the book, either as it is or as a shadow, with a buy button if it is
 * for sale. Both ways go through draw, and setHiddenCat then covers what an unmet hero mustn't
 * show.
 */
#include "heroes/book/CateDexCatCard.h"

#include "engine/interface/Label.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"
#include "heroes/book/CateDex.h"
#include "heroes/view/ShowLearned.h"
#include "shop/ShopItem.h"

LISTED(CateDexCatCard)

void CateDexCatCard::show(const BookEntry& entry) {
	// Kept for buyButtonClicked, which hands the same entry to the book.
	m_entry = entry;
	entry.isCollected ? setCat(entry.type) : setHiddenCat(entry.type);
	notification->setActive(entry.isNew());
	const Ref<ShopItem> offer = entry.offer();
	buyButton->setActive(bool(offer));
	if (!offer) return;
	m_priceText->setText(joined(offer->price));
	ColorManager::showPrice(*m_priceText, offer->canAfford());
}

// The card has no link to the book and looks for it among the objects above, so it must sit
// beneath one.
void CateDexCatCard::buyButtonClicked() { object()->findAbove<CateDex>()->showBuyCat(m_entry); }

void CateDexCatCard::setCat(Ref<CatType> type) { draw(type, false); }

void CateDexCatCard::setHiddenCat(Ref<CatType> type) {
	// The order matters: draw fills in the hero first, and the lines below replace what gives it
	// away.
	draw(type, true);
	m_cat->m_catMaterial = fadedMaterial;
	m_cat->StopParticles();
	if (m_catName) m_catName->setText("???");
	for (const Ref<Image>& skill : m_skills) showLearned(*skill, false);
	if (m_trait) m_trait->show(*type->traits.front(), false);
}

void CateDexCatCard::draw(Ref<CatType> type, bool isHidden) {
	// The base class must be named: a plain setCat would call this class's own, which calls draw
	// again without end.
	CatCard::setCat(type);
	m_cat->setState(CatState::Sitting);
	if (m_levelFrame) m_levelFrame->setEnabled(!isHidden);
	for (const Ref<Image>& image : m_grayImages) image->setMaterial(SpriteManager::instance().greyUnless(!isHidden));
}
