/*
 * Fills the visitor's window for a hero and makes out the contract that pays for it. The base
 * window calls present() once m_offer is set, and later checkRoom() and bought() around the
 * payment. The contract is picked by the hero's grade, both here and in canPay(), which needs no
 * opened window.
 */
#include "events/butterfly/ButterflyCatPopup.h"

#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/widgets/RowList.h"
#include "hall/showcase/CatBoxCatGenerator.h"
#include "heroes/definitions/CatType.h"
#include "heroes/definitions/Skill.h"
#include "heroes/definitions/Trait.h"
#include "heroes/roster/BuyIceboxLimitPopup.h"
#include "services/AnalyticsManager.h"

LISTED(ButterflyCatPopup)

Ref<ShopItem> ButterflyCatPopup::present() {
	const Ref<CatType> type = m_offer.hero();
	m_nameText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_butterfly_getHero"), m_offer.heroName()));
	m_cat->catType = type->typeId;
	m_cat->createCat();
	m_rarityGem->setSprite(type->typeRarityGem);
	showTalents(*type);

	// The item of the grade is shared by all heroes of that grade, so the hero's id goes into the
	// window's own m_contract. bought() reads that id again for the analytics.
	m_contract.Setup(*contractFor(*type));
	m_contract.catID = ZevUtil::getCommonFromBaseType(type->baseType);
	return &m_contract;
}

// The grade is the index into m_contracts, which therefore needs an entry for each grade on offer;
// at() throws where there is none.
Ref<ShopItem> ButterflyCatPopup::contractFor(const CatType& type) const {
	return m_contracts.at(static_cast<std::size_t>(type.grade));
}

void ButterflyCatPopup::showTalents(const CatType& type) {
	using Talent = std::pair<Ref<Sprite>, std::string>;
	std::vector<Talent> talents;
	for (const Ref<Skill>& skill : type.skills) talents.emplace_back(skill->sprite, skill->title());
	for (const Ref<Trait>& trait : type.traits) talents.emplace_back(trait->sprite, trait->title());
	m_talents->show<Object>(talents, [](Object& row, const Talent& talent) {
		row.find("Icon")->find<Image>()->setSprite(talent.first);
		row.findBelow<Label>()->setText(talent.second);
	});
}

bool ButterflyCatPopup::checkRoom() {
	// ShowWhenFull() answers true when there is no room, so the result is turned round: false here
	// stops tryToBuy() before any payment.
	if (!BuyIceboxLimitPopup::ShowWhenFull()) return true;
	Log::info("PopupDisplayCase MAX CAT LIMIT");
	return false;
}

void ButterflyCatPopup::bought() {
	AnalyticsManager::LogFirebaseEvent("butterfly_cat", {{"cat_type", m_contract.catID}});
}
