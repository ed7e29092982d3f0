/*
 * Brings an object of the yard into sight and fires OnScrollComplete once it rests, or at once for
 * an object outside a yard.
 */
#include "story/tutorial/overlay/TutorialScroll.h"

#include "hall/TouchScroll.h"

LISTED(TutorialScroll)

void TutorialScroll::moveCameraToObject(Ref<Object> obj) {
	// An earlier wait is dropped, so that it can't report for the former target.
	stopTasks();
	const Ref<TouchScroll> yard = obj->findAbove<TouchScroll>();
	if (!yard) return OnScrollComplete();
	yard->reveal(obj);
	start(WaitForRest(obj));
}

Task TutorialScroll::WaitForRest(Ref<Object> obj) {
	constexpr float rest = 0.005f; // units of the world in a frame
	float before = 0;
	do {
		before = obj->position().x;
		co_await nextFrame();
		co_await endOfFrame();
	} while (obj && std::abs(obj->position().x - before) > rest);
	OnScrollComplete();
}
