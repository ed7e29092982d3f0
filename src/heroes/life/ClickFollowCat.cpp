/*
 * Keeps a bubble at the place of a hero who still has loot, as CheckTouch tells it. Each late
 * update may change the hero, then decides whether the bubble shows.
 */
#include "heroes/life/ClickFollowCat.h"

#include "core/Player.h"
#include "engine/base/Random.h"
#include "hall/MainHall.h"
#include "heroes/life/CheckTouch.h"
#include "heroes/life/StateMachine.h"
#include "heroes/view/Cat.h"
#include "heroes/view/CatDialogNotif.h"

LISTED(ClickFollowCat)

void ClickFollowCat::lateUpdate() {
	// With a delay of 30 the look comes in each 31st frame, since the count has to exceed it.
	if (++ticker > delay) {
		ticker = 0;
		if (!isWorthFollowing(m_cat)) m_cat = drawCat();
	}
	// Loot can run out between two looks, so it is tested again; coming before the uses of m_cat,
	// the test also covers a null hero.
	const bool shows = !Player::instance().tutManager.m_isTutorial && isWorthFollowing(m_cat) &&
	                   !m_cat->stateMachine->isInTheAir() && !m_cat->m_catDialogNotif->isSpeaking();
	m_bubbleAnim->setBool("Following", shows);
	if (shows) object()->setPosition(m_cat->object()->position());
}

bool ClickFollowCat::isWorthFollowing(Ref<Cat> cat) const {
	return cat && cat->isLive() && cat->stateMachine && m_touch->hasLoot(cat);
}

Ref<Cat> ClickFollowCat::drawCat() const {
	std::vector<Ref<Cat>> cats = object()->findAbove<MainHall>()->cats;
	std::erase_if(cats, [this](Ref<Cat> cat) { return !isWorthFollowing(cat); });
	return cats.empty() ? nullptr : Random::shared().pick(cats);
}

void ClickFollowCat::dialogNotif() {
	if (!m_cat) return Log::info("!! No Cat !! dialogNotif()");
	if (!isActive && m_cat->m_mainhall->isHeard(*m_cat->object())) m_cat->sayAnything();
}
