/*
 * Builds the rig of a hero or the avatar and steers its pose, shadow and playback. A hero is drawn
 * from a private copy of its data, and a new outfit means a new rig, with the old one's bearing
 * carried across. The avatar has neither that data nor a Cat, and several methods tell the two
 * apart by this.
 */
#include "avatar/showroom/ShowroomFigure.h"

#include "avatar/PlayerCat.h"
#include "core/ZevrinTimeWrapper.h"
#include "engine/base/Random.h"
#include "engine/interface/Label.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/effects/IdleTrigger.h"
#include "heroes/view/Cat.h"

LISTED(ShowroomFigure)

namespace {
// The avatar wears a moustache on the first of April; on all other days there is none.
Ref<Sprite> drawMoustache() {
	const DateTime today = ZevrinTimeWrapper::Today();
	if (today.month() != 4 || today.day() != 1) return {};
	return Random::shared().pick(ShowroomSettings::instance().m_moustaches);
}
} // namespace

void ShowroomFigure::showHero(CatData& hero) {
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(hero.catTypeID);
	m_catData = std::make_unique<CatData>(*type, hero.Name(), hero.getOutfit());
	buildHero();
}

void ShowroomFigure::showAvatar() {
	const Ref<PlayerCat> avatar = copy(m_avatarPrefab, m_holder)->find<PlayerCat>();
	avatar->object()->setLocalScale({1, 1, 1});
	avatar->setSavedCat();
	avatar->m_limbs.whiskers->setSprite(drawMoustache());
	avatar->m_limbs.whiskers->setOrder(avatar->m_limbs.mouth->order() + 1); // or the mouth would cover it
	disableDuplicateButton = true;
	settle(avatar->object(), avatar->m_shadow);
	// The controller needs its animator before changePose, which for the avatar only restarts the
	// pose and drives nothing itself.
	catController->drive(avatar->m_animator);
	catController->m_kittenController = avatar->m_kittenController;
	changePose(0);
}

void ShowroomFigure::changeCatOutfit() {
	if (m_catData->getOutfit() == m_wornOutfit) return;
	// Has to be read first: buildHero replaces the controller and the shadow it comes from, and
	// sets the pose index back to 0.
	const Bearing before = bearing();
	buildHero();
	takeOn(before);
}

void ShowroomFigure::takeAfter(const ShowroomObject& original) {
	const auto& figure = static_cast<const ShowroomFigure&>(original);
	showHero(*figure.m_catData);
	takeOn(figure.bearing());
}

// Each look has a rig of its own.
void ShowroomFigure::buildHero() {
	for (const Ref<Object>& former : m_holder->children()) ::destroyNow(former);
	m_wornOutfit = m_catData->getOutfit();
	m_cat = Cat::InstantiateCatPrefab(catData());
	m_cat->m_overrideLayer = SortingLayer::Inherited;
	m_cat->m_overrideNormalLayer = RenderLayer::UI;
	m_cat->setCatParent(m_holder);
	const Ref<Sprite> moustache = drawMoustache();
	// Drawn once for the whole rig and given to all its stances, so that changing the pose doesn't
	// change the moustache.
	for (const auto& stance : m_cat->catStates) stance->limbs.moustache = moustache;
	m_cat->setCat(catData());
	m_cat->catName->setEnabled(false);
	settle(m_cat->object(), m_cat->m_catShadow);
	changePose(0);
}

// Nobody blinks or yawns while a picture may be taken.
void ShowroomFigure::settle(Ref<Object> rig, Ref<SpriteRenderer> shadow) {
	for (const Ref<EyeAnimationTrigger>& eyes : rig->findAllBelow<EyeAnimationTrigger>()) destroy(eyes);
	m_shadow = shadow;
	catController = rig->add<ShowroomCatController>();
}

std::vector<const ShowroomPose*> ShowroomFigure::poses() const {
	std::vector<const ShowroomPose*> known;
	// Pose indices count in this filtered list, not in the settings. If the second of three poses
	// isn't a standing one, index 1 means the third pose for the avatar but the second for a hero.
	for (const ShowroomPose& pose : ShowroomSettings::instance().poses)
		if (m_cat || pose.catState == CatState::Standing) known.push_back(&pose);
	return known;
}

void ShowroomFigure::changePose(int index) {
	const ShowroomPose& pose = *poses().at(index);
	m_poseIndex = index;
	// A hero's animator belongs to its current state, so the controller moves to the new one
	// before the pose restarts.
	if (m_cat) {
		m_cat->setState(pose.catState);
		catController->drive(m_cat->currentState->animator);
	}
	catController->restartIn(pose.animatorStateId);
}

bool ShowroomFigure::hasShadow() const { return m_shadow->isEnabled(); }

void ShowroomFigure::setShadow(bool shown) { m_shadow->setEnabled(shown); }

ShowroomFigure::Bearing ShowroomFigure::bearing() const {
	return {m_poseIndex, catController->m_isPlayingAnimator(), hasShadow(), catController->NormalizedAnimatorTime()};
}

void ShowroomFigure::takeOn(const Bearing& bearing) {
	setShadow(bearing.hasShadow);
	changePose(bearing.poseIndex);
	// changePose has set the pose playing, so a held figure is stopped again here at its old
	// moment. One that was playing starts over.
	if (!bearing.isPlaying) catController->SetAnimationTime(bearing.frame);
}
