/*
 * Builds a hero's figure from the public fields, at the start if m_catAtStart is set or whenever
 * createCat is called. It remembers the latest in m_cat; createCat doesn't remove the one before,
 * so whoever wants it gone calls destroyCurrent first.
 */
#include "hall/showcase/CatBoxCatGenerator.h"

#include "core/ZevUtil.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatType.h"
#include "heroes/definitions/Skill.h"
#include "heroes/definitions/Trait.h"

LISTED(CatBoxCatGenerator)

void CatBoxCatGenerator::started() {
	if (m_catAtStart) createCat();
}

void CatBoxCatGenerator::createCat() {
	// Either flag leads to the epic type of the same kind. With m_outfit, catType is no type to
	// look up but the look, which goes to setCatWithPack below.
	const std::string typeId = m_fullEvolve || m_outfit ? ZevUtil::getStartString(catType) + "_epic" : catType;
	if (!CatTypeDatabase::instance().knows(typeId)) return Log::warning("There is no hero \"", typeId, "\" to show");
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(typeId);
	const std::string& look = m_outfit ? catType : spritePack;

	m_cat = Cat::InstantiateCatPrefab(type);
	m_cat->catType = type;
	m_cat->m_catMaterial = fadeMat;
	m_cat->m_overrideLayer = sortingLayer;
	m_cat->m_overrideNormalLayer = layer;
	m_cat->m_shopCat = m_shopCat;
	m_cat->setState(m_state);
	m_cat->setCatParent(m_catHolder ? m_catHolder : object());
	look.empty() ? m_cat->setCat(type) : m_cat->setCatWithPack(look);
	if (m_showSkills) showSkills(*type);
}

void CatBoxCatGenerator::destroyCurrent() {
	if (m_cat) destroy(m_cat->object());
}

void CatBoxCatGenerator::showSkills(const CatType& type) {
	for (std::size_t i = 0; i < m_Skills.size(); ++i) {
		// With 4 images and 2 skills the last two images are hidden; skills beyond the images
		// aren't shown.
		m_Skills[i]->object()->setActive(i < type.skills.size());
		if (i < type.skills.size()) m_Skills[i]->setSprite(type.skills[i]->sprite);
	}
	if (!m_Trait) return;
	m_Trait->object()->setActive(!type.traits.empty());
	if (!type.traits.empty()) m_Trait->setSprite(type.traits.front()->sprite);
}
