#include "shop/previews/OutfitBundleColorPicker.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/ZevUtil.h"
#include "frame/widgets/RowList.h"

LISTED(OutfitBundleColorPicker)

void OutfitBundleColorPicker::show(CustomizePart kind, const std::string& partId) {
	m_icon->setSprite(Assets::find<Sprite>(ZevUtil::getPlayerPartTypeSpriteString(kind)));
	std::vector<PlayerCatPart> variants = PlayerCatSpriteDatabase::instance().GetAllPartsOfType(kind);
	std::erase_if(variants, [design = ZevUtil::getStartString(partId)](const PlayerCatPart& part) {
		return ZevUtil::getStartString(part.stringID) != design;
	});
	m_dots->show<Image>(variants, [this](Image& dot, const PlayerCatPart& variant) {
		dot.setColor(m_colorList.at(static_cast<std::size_t>(variant.color)));
		dot.object()->find("Owned")->setActive(variant.isOwned());
	});
}
