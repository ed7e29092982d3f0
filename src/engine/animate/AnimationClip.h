#pragma once

#include "engine/animate/AnimatedProperty.h"
#include "engine/base/Curve.h"

#include <vector>

// How one property changes in the course of a clip.
struct AnimationTrack {
	// A track sets the property, or adds to or multiplies what it would be without the clip.
	enum class Effect { Set, Add, Multiply };

	int property = 0; // in the controller's list
	Effect effect = Effect::Set;
	int first = 0;                    // of the property's numbers, the first that it changes
	std::vector<Curve> curves;        // one for each number
	std::vector<Ref<Sprite>> sprites; // its number then is a place in this list

	void apply(float time, AnimatedValue& value) const;
};

// A piece of motion: tracks that run side by side, and calls made on the way.
struct AnimationClip {
	struct Call {
		float time;
		std::string text; // the JSON of Calls
	};

	float length = 0;
	bool loops = false;
	std::vector<AnimationTrack> tracks;
	std::vector<Call> calls; // by their time
};
