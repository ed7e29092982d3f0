#pragma once

#include "avatar/CustomizePart.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

class CustomizePlayerCat;

// A button in the editor that puts on a part which the season brings.
class GoToFeaturedPart : public Component {
public:
	void Setup(Ref<Sprite> picture, const std::string& id, CustomizePart kind, Ref<CustomizePlayerCat> editor);
	void GotoPart();

private:
	Ref<Image> m_image;
	Ref<Label> m_name;

	Ref<CustomizePlayerCat> m_customizeManager;
	std::string m_stringID;
	CustomizePart m_part = CustomizePart::Face;

	FIELDS(GoToFeaturedPart, m_image, m_name)
	OPERATIONS(GoToFeaturedPart, GotoPart)
};
