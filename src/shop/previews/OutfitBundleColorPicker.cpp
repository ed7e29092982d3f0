/*
 * Looks up the icon for a kind of part, then narrows that kind's parts down to one design and
 * draws a coloured dot for each that is left.
 */
#include "shop/previews/OutfitBundleColorPicker.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/ZevUtil.h"
#include "frame/display/ColorManager.h"
#include "frame/widgets/RowList.h"

LISTED(OutfitBundleColorPicker)

void OutfitBundleColorPicker::show(CustomizePart kind, const std::string& partId) {
	m_icon->setSprite(Assets::find<Sprite>(ZevUtil::getPlayerPartTypeSpriteString(kind)));
	std::vector<PlayerCatPart> variants = PlayerCatSpriteDatabase::instance().GetAllPartsOfType(kind);
	// Variants of a design share the start of their ids, so whatever starts differently is another
	// design and goes.
	std::erase_if(variants, [design = ZevUtil::getStartString(partId)](const PlayerCatPart& part) {
		return ZevUtil::getStartString(part.stringID) != design;
	});
	m_dots->show<Image>(variants, [](Image& dot, const PlayerCatPart& variant) {
		dot.setColor(ColorManager::instance().GetColor(joined("part_", variant.color)));
		dot.object()->find("Owned")->setActive(variant.isOwned());
	});
}
