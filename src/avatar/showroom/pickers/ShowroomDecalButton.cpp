/*
 * Shows one choice with its preview and works out whether it is open, for sale or locked. Setup()
 * keeps the choice's unlock record, so that updateAvailability() can run again later without the
 * choice.
 */
#include "avatar/showroom/pickers/ShowroomDecalButton.h"

#include "avatar/editor/PlayerCatBuyButton.h"
#include "avatar/showroom/pickers/ShowroomPreview.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "heroes/definitions/CatType.h"
#include "shop/ShopDatabase.h"
#include "shop/purchase/PopupDisplayCase.h"

LISTED(ShowroomDecalButton)

void ShowroomDecalButton::Setup(const ShowroomChoice& choice) {
	m_unlockable = &unlockableOf(choice);
	m_preview->show(choice);
	updateAvailability();
}

void ShowroomDecalButton::updateAvailability() {
	const bool isLocked = !m_unlockable->hasUnlocked();
	// The price is only set for a locked thing that is sold. If setPriceOf() returns false, the
	// lock shows instead of the buy button.
	const bool isForSale = isLocked && m_unlockable->unlockType == ShowroomUnlockType::Purchase &&
	                       m_buyButton->setPriceOf(ShopDatabase::GetItemByID(m_unlockable->unlockId));
	find<Button>()->setInteractable(!isLocked);
	m_buyButton->object()->setActive(isForSale);
	m_lock->setActive(isLocked && !isForSale);
	m_lockedText->setText(isLocked ? lockedText() : "");
}

std::string ShowroomDecalButton::lockedText() const {
	// What the id means depends on unlockType: a level, a hero type or a shop item. Only the first
	// two give a text.
	const std::string& id = m_unlockable->unlockId;
	if (m_unlockable->unlockType == ShowroomUnlockType::Level)
		return filled(ReadXML::getString(ReadXML::Game, "menu_customize_unlock"), id);
	if (m_unlockable->unlockType != ShowroomUnlockType::Cat) return "";
	return filledOnce(ReadXML::getString(ReadXML::Game, "collect_cat_to_unlock"), CatType::titleOf(id));
}

void ShowroomDecalButton::onBuyButtonClicked() {
	lazy<PopupDisplayCase>()->Show(ShopDatabase::GetItemByID(m_unlockable->unlockId));
}
