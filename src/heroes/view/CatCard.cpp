/*
 * Fills a card from a hero of the roster or from a type. Either way a figure is put in place if
 * the card has a spot for one, the sprite pack is asked for, and the name and icons are written.
 * The sprites reach setCatSprites later, which passes them to the portrait and the figure. Most
 * widgets are optional and skipped where a card lacks them.
 */
#include "heroes/view/CatCard.h"

#include "core/Player.h"
#include "engine/base/Unicode.h"
#include "engine/interface/Label.h"
#include "frame/display/SpriteManager.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/view/ShowLearned.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"

LISTED(CatCard)

namespace {
// Players choose names, and one that is too wide even in the label's smallest letters loses its end.
void writeName(Label& label, const std::string& name) {
	label.setText(name);
	std::u32string letters = Unicode::decode(name);
	// Measures again after each cut: "Matilda" becomes "Matild…", then "Matil…", until it fits.
	// One letter stays in any case, so the loop ends even if nothing fits. Cutting decoded letters
	// instead of bytes leaves no broken character at the end.
	while (letters.size() > 1 && label.layout().size().x > label.object()->size().x) {
		letters.pop_back();
		label.setText(Unicode::encode(letters) + "…");
	}
}
} // namespace

void CatCard::setCat(int id) {
	const Ref<CatData> cat = Player::instance().cats.getCat(id);
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(cat->catTypeID);
	m_catID = id;
	// The figure is placed before the sprites are asked for, so that setCatSprites finds the new
	// m_cat and not the one before it.
	if (m_catParent) place(Cat::InstantiateNoBehaviour(cat));
	load(type->GetOutfitFromName(cat->getOutfit())->spritePackID);
	if (m_levelText) m_levelText->setText(joined(cat->Level()));
	describe(*type, cat->Name());
}

void CatCard::setCat(Ref<CatType> type) {
	if (m_catParent) place(Cat::InstantiateCatPrefab(type));
	load(type->GetCurrentEvolutionOutfit()->spritePackID);
	describe(*type, type->title());
}

void CatCard::place(Ref<Cat> cat) {
	// A card may be filled again and again, so the figure of the hero before has to go first.
	if (m_cat) ::destroyNow(m_cat->object());
	m_cat = cat;
	m_cat->stopLoading(); // the card dresses it, once
	m_cat->setCatParent(m_catParent);
	m_cat->catName->setEnabled(false); // the card has its own
}

void CatCard::load(const std::string& spritePackId) {
	// A card that switches quickly from one hero to another would otherwise risk ending up with
	// the sprites of the first.
	if (m_loading) m_loading->stop();
	m_loading = CatTypeDatabase::instance().getSpritePack({this, &CatCard::setCatSprites}, spritePackId);
}

void CatCard::setCatSprites(Ref<CatSpritePack> pack) {
	if (m_catPortrait) m_catPortrait->setSprite(pack->typePortrait);
	if (!m_cat) return;
	// Both overrides have to be set before setCat, which applies them while it dresses the figure.
	// Inherited and WorldCat mean that the card asks for nothing special, and the figure keeps its
	// own.
	if (m_sortingLayer != SortingLayer::Inherited) m_cat->m_overrideLayer = m_sortingLayer;
	if (m_overrideNormalLayer != RenderLayer::WorldCat) m_cat->m_overrideNormalLayer = m_overrideNormalLayer;
	m_cat->setCat(pack);
	m_cat->setDepth(-1);
}

void CatCard::describe(const CatType& type, const std::string& name) {
	const SpriteManager& sprites = SpriteManager::instance();
	if (m_catName) writeName(*m_catName, name);
	TutorialMissionGuideButton::SetKey(*object(), type.baseType);
	if (m_levelFrame) m_levelFrame->setSprite(sprites.getReward("CatLevelIcon_" + enumText(type.rank)));
	if (m_rarityGem) m_rarityGem->setSprite(type.typeRarityGem);
	// The card's slots set the count: with two slots the first two skills show. A type with fewer
	// skills than the card has slots throws.
	for (std::size_t skill = 0; skill < m_skills.size(); ++skill) {
		m_skills[skill]->setSprite(type.skills.at(skill)->sprite);
		showLearned(*m_skills[skill], type.hasLearned(skill));
	}
	if (m_trait) m_trait->show(*type.traits.front(), type.hasTraits());
}

// Like playLoss, this goes through m_cat, so the card needs a figure and not just a portrait.
void CatCard::playWin() {
	m_cat->currentState->animator->setTrigger("QuestWin");
	m_cat->currentState->setExpressionHappy();
}

void CatCard::playLoss() {
	m_cat->currentState->animator->setTrigger("Sit");
	m_cat->currentState->setExpressionSad();
}
