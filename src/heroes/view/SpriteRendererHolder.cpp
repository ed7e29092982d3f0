/*
 * Sets the tweens below a piece of gear going when it starts.
 */
#include "heroes/view/SpriteRendererHolder.h"

#include "frame/tweens/Tween.h"

LISTED(SpriteRendererHolder)

void SpriteRendererHolder::started() {
	for (const Ref<Tween>& tween : object()->findAllBelow<Tween>()) tween->Play();
}
