/*
 * Builds a hero's figure from a look's id, and switches on a holder with a reward's picture and
 * amount once a duplicate is reported.
 */
#include "shop/previews/HeroCatOutfitDisplayCase.h"

#include "core/ZevUtil.h"
#include "hall/showcase/CatBoxCatGenerator.h"

LISTED(HeroCatOutfitDisplayCase)

void HeroCatOutfitDisplayCase::Show(const std::string& packID) {
	object()->setActive(true);
	// The old figure goes before the new type is set and built.
	m_figure->destroyCurrent();
	m_figure->catType = packID;
	m_figure->createCat();
}

void HeroCatOutfitDisplayCase::SetDuplicateReward(Ref<Sprite> sprite, int amount) {
	m_duplicateHolderObject->setActive(true);
	m_rewardImage->setSprite(sprite);
	m_rewardAmountText->setText(joined("<b>+</b>", ZevUtil::displayNumber(amount)));
}
