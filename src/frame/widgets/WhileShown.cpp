/*
 * Finds the object's WhileShown or adds one, so that its subscriptions share one list.
 */
#include "frame/widgets/WhileShown.h"

LISTED(WhileShown)

WhileShown& WhileShown::of(Object& screen) {
	const Ref<WhileShown> present = screen.find<WhileShown>();
	return present ? *present : *screen.add<WhileShown>();
}
