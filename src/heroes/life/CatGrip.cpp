#include "heroes/life/CatGrip.h"

#include "engine/base/Clock.h"
#include "engine/interface/Focus.h"
#include "hall/MainHall.h"
#include "heroes/life/CheckTouch.h"
#include "heroes/view/Cat.h"

LISTED(CatGrip)

Ref<Cat> CatGrip::cat() const { return object()->findAbove<Cat>(); }

// Empty in a hall whose heroes are only to be looked at.
Ref<CheckTouch> CatGrip::touch() const {
	const Ref<MainHall> hall = cat()->m_mainhall;
	return hall ? hall->object()->findBelow<CheckTouch>() : nullptr;
}

void CatGrip::pressed(Vec2) { start(pickUpSoon()); }

void CatGrip::released(Vec2) { stopTasks(); }

Task CatGrip::pickUpSoon() {
	// In real time: after a picture that took long, a tap's end may wait to be heard while the game makes up its steps.
	co_await until([end = Clock::secondsSinceLaunch() + 0.25] { return Clock::secondsSinceLaunch() >= end; });
	pickUp();
}

void CatGrip::pickUp() {
	if (touch()) touch()->catHit(cat(), CheckTouch::Hand::Pointer);
}

void CatGrip::submit() {
	if (touch()) touch()->poke(cat());
}

bool CatGrip::take(const Input::Stroke& stroke) {
	if (!touch() || !Focus::isShown()) return false;
	if (touch()->carriesByKeys()) return (stroke.key == Key::Space && stroke.repeats) || steer(stroke.key);
	if (stroke.key != Key::Space) return false;
	if (!stroke.repeats) touch()->catHit(cat(), CheckTouch::Hand::Keys);
	return true;
}

bool CatGrip::steer(Key key) {
	static constexpr std::pair<Key, Vec2> directions[]{
	    {Key::Left, {-1, 0}}, {Key::Right, {1, 0}}, {Key::Up, {0, 1}}, {Key::Down, {0, -1}}};
	for (const auto& [arrow, direction] : directions) {
		if (key != arrow) continue;
		touch()->steer(direction);
		return true;
	}
	if (key != Key::Space && key != Key::Enter && key != Key::Escape) return false;
	touch()->letGo();
	return true;
}

void CatGrip::focusLost() {
	if (touch() && touch()->carriesByKeys()) touch()->letGo();
}
