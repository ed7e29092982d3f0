#pragma once

#include "avatar/CustomizePart.h"
#include "engine/interface/Image.h"

class RowList;

// One part of a set: the icon of its kind, and a dot for each colour that it comes in. Those of the player are ticked.
class OutfitBundleColorPicker : public Component {
public:
	void show(CustomizePart kind, const std::string& partId);

private:
	Ref<Image> m_icon;
	Ref<RowList> m_dots;

	FIELDS(OutfitBundleColorPicker, m_icon, m_dots)
};
