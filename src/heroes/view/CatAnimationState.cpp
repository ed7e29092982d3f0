/*
 * Dresses one figure of a hero and changes its face. AssignSpritepack gives the sprites of a pack
 * to the limbs and ends with the neutral face; later expressions swap just the eyes and the mouth,
 * taken from the pack kept in m_spritePack. Sprites go through put, which passes over a limb that
 * the figure lacks.
 */
#include "heroes/view/CatAnimationState.h"

LISTED(CatAnimationState)

namespace {
constexpr int moustacheOrder = 100; // in front of the whole figure

void put(Ref<Sprite> sprite, Ref<SpriteRenderer> limb) {
	if (limb) limb->setSprite(sprite);
}
} // namespace

// The order matters, as limb() uses it as an index: a limb added here needs the matching place in
// CatLimb.
std::vector<Ref<SpriteRenderer>> CatAnimationState::Limbs::getAllLimbs() const {
	return {body,  sittingBody,    head,          earFront,      earBack,      whiskers, eyes,
	        mouth, FrontLeg_Front, FrontLeg_Back, BackLeg_Front, Backleg_Back, tail,     sittingTail};
}

Ref<SpriteRenderer> CatAnimationState::Limbs::limb(CatLimb limb) const {
	if (limb == CatLimb::LyingBody || limb == CatLimb::NONE) return {};
	// The list has them in the order of their names, but for a lying body, which no figure has.
	const int place = static_cast<int>(limb);
	// LyingBody has a number but no place in the list, so each name after it moves down by one:
	// the name right behind it takes the place that LyingBody would have had.
	return getAllLimbs()[place < static_cast<int>(CatLimb::LyingBody) ? place : place - 1];
}

void CatAnimationState::Limbs::changeMaterial(Ref<Material> material) {
	for (const Ref<SpriteRenderer>& limb : getAllLimbs())
		if (limb) limb->setMaterial(material);
}

void CatAnimationState::AssignSpritepack(Ref<CatSpritePack> pack) {
	m_spritePack = pack;
	put(pack->body, limbs.body);
	put(pack->sittingBody, limbs.sittingBody);
	put(pack->FrontLeg_Front, limbs.FrontLeg_Front);
	put(pack->FrontLeg_Back, limbs.FrontLeg_Back);
	put(pack->BackLeg_Front, limbs.BackLeg_Front);
	put(pack->Backleg_Back, limbs.Backleg_Back);
	put(pack->tail, limbs.tail);
	put(pack->sittingTail, limbs.sittingTail);
	put(pack->head, limbs.head);
	put(pack->earFront, limbs.earFront);
	put(pack->earBack, limbs.earBack);
	// The moustache belongs to the figure, so it stays through every change of look. A figure that
	// has one needs a whiskers limb to wear it on.
	put(limbs.moustache ? limbs.moustache : pack->whiskers, limbs.whiskers);
	if (limbs.moustache) limbs.whiskers->setOrder(moustacheOrder);
	// Works only once m_spritePack is set, since the face comes from there.
	setExpressionNeutral();
	if (pack->overrideMaterial) limbs.changeMaterial(pack->overrideMaterial);
}

void CatAnimationState::changeExpression(std::string_view id) {
	const FaceExpression* face = m_spritePack ? m_spritePack->expressions.getExpression(id) : nullptr;
	// Without a pack, or with an id that the pack doesn't know, the face stays as it was.
	if (!face) return;
	put(face->eyes, limbs.eyes);
	put(face->mouth, limbs.mouth);
}
