/*
 * Copies an object in place under its own, and destroys the copy when the button in it is clicked.
 */
#include "story/tutorial/overlay/Tutorial_Fade.h"

#include "engine/interface/Button.h"

LISTED(Tutorial_Fade)

void Tutorial_Fade::highlightObject(Ref<Object> obj) {
	const Ref<Object> shown = copy(obj, object(), Object::Keep::WorldPlace);
	if (const Ref<Button> button = shown->findBelow<Button>()) button->OnClick.add(this, [shown] { destroy(shown); });
}
