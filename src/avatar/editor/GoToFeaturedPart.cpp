/*
 * Remembers a part and the editor in Setup, so that GotoPart can later select that part there.
 * Setup has to come first, since GotoPart calls through the stored editor.
 */
#include "avatar/editor/GoToFeaturedPart.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "avatar/editor/CustomizePlayerCat.h"
#include "core/texts/ReadXML.h"

LISTED(GoToFeaturedPart)

void GoToFeaturedPart::Setup(Ref<Sprite> picture, const std::string& id, CustomizePart kind,
                             Ref<CustomizePlayerCat> editor) {
	m_image->setSprite(picture);
	m_name->setText(ReadXML::getString(PlayerCatSpriteDatabase::instance().getPart(id, kind).name));
	m_stringID = id;
	m_part = kind;
	m_customizeManager = editor;
}

void GoToFeaturedPart::GotoPart() { m_customizeManager->findAndSelectPart(m_stringID, m_part); }
