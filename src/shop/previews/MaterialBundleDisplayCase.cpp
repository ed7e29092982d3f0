/*
 * Adds to the common preview how much of one material the player has and how much can be stored,
 * and gives the free room as the amount.
 */
#include "shop/previews/MaterialBundleDisplayCase.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"

LISTED(MaterialBundleDisplayCase)

void MaterialBundleDisplayCase::show(const ShopItem& item) {
	GoodsPreview::show(item);
	m_storeText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_purchase_inStore"),
	                            ZevUtil::displayNumber(ZevUtil::getRewardMaterial(m_material)),
	                            ZevUtil::displayNumber(ZevUtil::getMatMaxStorage(m_material))));
}

// The item plays no part: room is looked up whenever the amount is asked for.
int MaterialBundleDisplayCase::amount(const ShopItem&) const { return Player::instance().garrison.room(m_material); }
