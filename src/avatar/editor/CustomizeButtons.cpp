/*
 * Draws the editor's rows, colours and arrows from what each call passes in. No button keeps the
 * part it shows, so the editor has to call them again whenever the draft or the selection changes.
 */
#include "avatar/editor/CustomizeButtons.h"

#include "core/texts/ReadXML.h"
#include "frame/display/ColorManager.h"

LISTED(CustomizeKindButton)
LISTED(CustomizeColorButton)
LISTED(CustomizeArrowButton)

void CustomizeKindButton::show(const PlayerCatPart& worn, bool isSelected) {
	m_name->setText(ReadXML::getString(worn.name));
	m_image->setSprite(isSelected ? m_selectedSprite : m_normalSprite);
}

// The darkness and the reason are set apart, so a row can be dark and still show no text.
void CustomizeKindButton::setLocked(bool isLocked, const std::string& reason) {
	m_image->setColor(ColorManager::instance().GetColor(isLocked ? "customize_darken" : "col_white"));
	m_lock->setActive(isLocked);
	m_errorText->object()->setActive(!reason.empty());
	m_errorText->setText(reason);
}

void CustomizeKindButton::setOrigin(Ref<Sprite> gem) {
	m_eventGemImage->object()->setActive(bool(gem));
	m_eventGemImage->setSprite(gem);
}

void CustomizeColorButton::show(const PlayerCatPart& variant, bool isWorn) {
	m_image->setColor(ColorManager::instance().GetColor(joined("part_", variant.color)));
	m_paw->setActive(variant.color == OutfitColor::Cat);
	m_ring->setActive(isWorn);
}

// Touches none of the objects that show sets, so the two can be called in either order.
void CustomizeColorButton::showMarks(const PlayerCatPart& variant, bool isNew) {
	m_rarity->setActive(variant.rarity != PlayerCatPart::Rarity::Common);
	m_ultimate->setActive(!variant.specialUltimate.empty());
	m_lock->setActive(!variant.isOwned());
	m_prompt->setActive(isNew);
}
