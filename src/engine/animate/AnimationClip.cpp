/*
 * Works out a track at one time: a sprite track rounds its curve to a place in its list, the
 * others change numbers from first on.
 */
#include "engine/animate/AnimationClip.h"

void AnimationTrack::apply(float time, AnimatedValue& value) const {
	if (!sprites.empty()) {
		value.sprite = sprites[std::lround(curves[0](time))];
		return;
	}
	for (std::size_t i = 0; i < curves.size(); ++i) {
		const float change = curves[i](time);
		float& number = value.numbers[first + i];
		number = effect == Effect::Set ? change : effect == Effect::Add ? number + change : number * change;
	}
}
