/*
 * Shows one Unlockable and hands its button presses to the ShopItemEditorManager above it, which
 * changes ownership and fills the lists again.
 */
#include "devtools/editor/ShopItemCard.h"

#include "devtools/editor/ShopItemEditorManager.h"
#include "engine/scene/Object.h"

LISTED(ShopItemCard)

void ShopItemCard::Initialize(const Unlockable& item) {
	m_item = item;
	// An item needs at least two terms, or at throws.
	m_nameText->setText(item.m_terms.at(0));
	m_descriptionText->setText(item.m_terms.at(1));
	m_addButton->setActive(!item.isOwned());
	m_removeButton->setActive(item.isOwned());
	m_previewButton->setActive(item.m_outfit || item.m_partType != CustomizePart::SIZE);
}

void ShopItemCard::TogglePart(bool add) { object()->findAbove<ShopItemEditorManager>()->setOwned({m_item}, add); }

void ShopItemCard::TryOut() { object()->findAbove<ShopItemEditorManager>()->preview(m_item); }
