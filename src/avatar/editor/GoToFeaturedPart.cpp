#include "avatar/editor/GoToFeaturedPart.h"

#include "avatar/editor/CustomizePlayerCat.h"

LISTED(GoToFeaturedPart)

void GoToFeaturedPart::Setup(Ref<Sprite> picture, const std::string& id, CustomizePart kind,
                             Ref<CustomizePlayerCat> editor) {
	m_image->setSprite(picture);
	m_stringID = id;
	m_part = kind;
	m_customizeManager = editor;
}

void GoToFeaturedPart::GotoPart() { m_customizeManager->findAndSelectPart(m_stringID, m_part); }
