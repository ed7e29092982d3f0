/*
 * Lets the player leaf through a hero's looks and wear, buy or preview the middle one. Show
 * collects the looks and starts at the worn one; from then on m_currIndex decides what the three
 * boxes and the buttons show. A step redraws the boxes through UpdateCats, while putting on a look
 * only needs CheckCurrentSelection, which UpdateCats ends with too. Whether a look can be worn is
 * derived each time from the hero's rank and the shop, not remembered.
 */
#include "heroes/armory/Armory.h"

#include "battle/preview/UltimatePreview.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/display/ColorManager.h"
#include "frame/sound/SoundManager.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/popups/LookDisplay.h"
#include "shop/Purchaser.h"
#include "shop/ShopDatabase.h"
#include "shop/purchase/PopupDisplayCase.h"

#include <algorithm>

LISTED(Armory)

namespace {
// Empty for a look that isn't sold, or that the player has bought.
Ref<ShopItem> offerOf(const CatOutfit& look) {
	// Only looks of this type have an item in the shop, tied to them by id: the pack "x" is sold
	// as "outfit_x".
	if (look.outfitType != CatOutfit::OutfitType::ShopItem) return {};
	const Ref<ShopItem> item = ShopDatabase::GetItemByID("outfit_" + look.spritePackID);
	return item->isBought() ? Ref<ShopItem>() : item;
}
} // namespace

void Armory::Show(int catID) { Show(Player::instance().cats.getCat(catID)); }

void Armory::Show(Ref<CatData> hero) {
	Window::Show();
	m_catData = hero;
	m_catName->setText(hero->Name());
	m_outfits = ZevUtil::getUnlockedOutfits(hero->catTypeID, true, false);
	// If the worn look isn't in the list, the window starts at the first one.
	const auto worn = std::ranges::find(m_outfits, hero->getOutfit(), [](auto look) { return look->spritePackID; });
	m_currIndex = worn == m_outfits.end() ? 0 : static_cast<int>(worn - m_outfits.begin());
	UpdateCats();
}

void Armory::ChangeIndex(bool raise) {
	const int index = m_currIndex + (raise ? 1 : -1);
	// The row doesn't wrap around: a step past either end does nothing and makes no sound. With an
	// empty list both steps end here.
	if (index < 0 || index >= std::ssize(m_outfits)) return;
	m_currIndex = index;
	UpdateCats();
	SoundManager::instance().Play(m_clickSound);
}

void Armory::ConfirmButton() {
	// The button is shown only for a look that exists, isn't worn yet and can be worn, so this one
	// check stands for all three conditions, and for a valid index below.
	if (!m_confirmButton->shown()) return;
	m_catData->outfit = m_outfits.at(m_currIndex)->spritePackID;
	// The mark has to go before CheckCurrentSelection, which reads the list of new looks again.
	Player::instance().notifManager.RemoveNewOutfit(m_catData->outfit);
	Player::Save(false);
	CheckCurrentSelection();
	m_boxMid->m_cat->CatJumpAnim();
	SoundManager::instance().Play(m_dressSound);
}

void Armory::BuyButton() {
	// The check goes along as a callback: once the item is bought, offerOf returns nothing and the
	// confirm button can take the place of the buy button.
	lazy<PopupDisplayCase>()->Show(offerOf(*m_outfits.at(m_currIndex)), {this, &Armory::CheckCurrentSelection});
}

void Armory::PreviewUltimate() { lazy<UltimatePreview>()->ShowHero(*heroType(), m_outfits.at(m_currIndex)); }

// Copes with an empty list: look is then empty, and the checkmark, the buttons and the advice
// vanish. A worn look gets no offer, whatever the shop says.
void Armory::CheckCurrentSelection() {
	const Ref<CatOutfit> look = m_outfits.empty() ? Ref<CatOutfit>() : m_outfits.at(m_currIndex);
	const bool isWorn = look && look->spritePackID == m_catData->getOutfit();
	const Ref<ShopItem> offer = look && !isWorn ? offerOf(*look) : Ref<ShopItem>();
	m_checkmark->setActive(isWorn);
	m_confirmButton->setActive(look && !isWorn && canWear(*look));
	m_buyButton->setActive(bool(offer));
	if (offer) showPrice(*offer);
	m_adviceText->setText(look ? advice(*look) : "");

	// The marks split the list at the middle look. At index 2 of 5 the left one covers 0 and 1,
	// the middle one 2, the right one 3 and 4.
	m_promptLeft->setActive(isNew(0, m_currIndex));
	m_confirmPrompt->setActive(look && isNew(m_currIndex, m_currIndex + 1));
	m_promptRight->setActive(isNew(m_currIndex + 1, static_cast<int>(m_outfits.size())));
}

Ref<CatType> Armory::heroType() const { return CatTypeDatabase::instance().getCatType(m_catData->catTypeID); }

// Rank holds back only the looks that come with an evolution; the other types pass whatever the
// hero's rank.
bool Armory::isAboveRank(const CatOutfit& look) const {
	return look.outfitType == CatOutfit::OutfitType::Evolution && m_catData->Evolution() < look.evolution;
}

// A look from a formula is listed only once it is crafted.
bool Armory::canWear(const CatOutfit& look) const { return !isAboveRank(look) && !offerOf(look); }

// Looks from first up to, but not including, end. A range that starts at or after its end holds
// nothing, as on the right of the last look.
bool Armory::isNew(int first, int end) const {
	const std::vector<std::string>& news = Player::instance().notifManager.GetNewOutfits();
	for (int index = first; index < end; ++index) {
		if (std::ranges::count(news, m_outfits.at(index)->spritePackID) > 0) return true;
	}
	return false;
}

void Armory::UpdateCats() {
	place(*m_boxLeft, m_currIndex - 1);
	place(*m_boxMid, m_currIndex);
	place(*m_boxRight, m_currIndex + 1);
	CheckCurrentSelection();
}

void Armory::place(LookDisplay& frame, int index) {
	// At the first or last look one neighbour doesn't exist, and its box is hidden instead of
	// keeping an old look.
	const bool exists = index >= 0 && index < std::ssize(m_outfits);
	frame.object()->setActive(exists);
	if (exists) frame.show(*heroType(), m_outfits[index]->spritePackID, isAboveRank(*m_outfits[index]));
}

void Armory::showPrice(const ShopItem& item) {
	// A cash price comes as text from the purchaser, found by SKU; other prices are plain numbers.
	m_buyText->setText(item.isCash() ? Purchaser::instance().getItemPriceString(item.SKU) : joined(item.price));
	ColorManager::showPrice(*m_buyText, item.canPay());
	m_buyGemIcon->setActive(item.priceType == ShopItem::Currency::Premium);
}

// How the look is had, or how it was.
std::string Armory::advice(const CatOutfit& look) const {
	const auto text = [](const char* id) { return ReadXML::getString(ReadXML::Game, id); };
	switch (look.outfitType) {
	// Evolutions count from 0 but the text from 1, so evolution 2 is shown as 3.
	case CatOutfit::OutfitType::Evolution:
		return filled(text(isAboveRank(look) ? "menu_armory_needsRank" : "menu_armory_fromRank"),
		              static_cast<int>(look.evolution) + 1);
	case CatOutfit::OutfitType::ShopItem:
		// The type is known to be ShopItem here, so an empty offer can only mean that the look is
		// bought.
		return text(!offerOf(look)         ? "menu_armory_bought"
		            : look.eventID.empty() ? "menu_armory_sold"
		                                   : "menu_armory_soldInSeason");
	case CatOutfit::OutfitType::Unlock:
		return text("menu_armory_unlocked");
	case CatOutfit::OutfitType::Formula:
		return text("menu_armory_crafted");
	}
	return "";
}
