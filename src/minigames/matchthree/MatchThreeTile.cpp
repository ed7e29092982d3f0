/*
 * Animates the picture of one tile. The public movements wrap a task and pass it to move, which
 * keeps one running at a time, and each of them rests on Slide. Bursting and merging also schedule
 * the end of the object.
 */
#include "minigames/matchthree/MatchThreeTile.h"

#include "engine/scene/Object.h"

LISTED(MatchThreeTile)

void MatchThreeTile::ChangeToSpecialTile(Ref<Sprite> sprite) {
	m_renderer->setSprite(sprite);
	m_halo->setActive(true);
	m_animator->setBool("RainbowMark", false);
	m_animator->setTrigger("Punch");
}

Vec2 MatchThreeTile::place() const { return object()->anchoredPosition(); }

// The object stays until its crumbs have fallen.
void MatchThreeTile::burst() {
	m_animator->setTrigger("Match");
	m_crumbs->setSprite(sprite());
	m_crumbs->play();
	destroy(object(), 0.7);
}

void MatchThreeTile::mergeInto(Vec2 place, double seconds) {
	m_animator->setTrigger("MatchSpecial");
	moveTo(place, seconds);
	destroy(object(), seconds);
}

void MatchThreeTile::move(Task movement) {
	// Two movements at once would both set the position in every frame.
	if (m_moving) m_moving->stop();
	m_moving = start(std::move(movement));
}

Task MatchThreeTile::Slide(Vec2 to, double seconds, Curve pace) {
	const Vec2 from = place();
	// Beginning with a frame's time makes the first step visible at once. With zero seconds the
	// loop is skipped and the tile is simply placed.
	for (double time = Time::frame(); time < seconds; time += Time::frame()) {
		object()->setAnchoredPosition(lerp(from, to, pace(static_cast<float>(time / seconds))));
		co_await nextFrame();
	}
	object()->setAnchoredPosition(to);
}

Task MatchThreeTile::Bounce(Vec2 neighbour, Vec2 home, double secondsEachWay) {
	co_await Slide(neighbour, secondsEachWay);
	// Awaited directly, since going through move would stop this very bounce.
	co_await Slide(home, secondsEachWay);
	m_animator->setTrigger("Jiggle");
}

Task MatchThreeTile::Fall(Vec2 to, double seconds) {
	co_await Slide(to, seconds, Curve::linear());
	m_animator->setTrigger("Jiggle");
}
