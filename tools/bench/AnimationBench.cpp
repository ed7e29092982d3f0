// What it costs that a hundred heroes breathe, blink and walk by their animators.

#include "bench/Comparison.h"
#include "engine/animate/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/scene/World.h"

#include <cmath>

// Two sets of a hundred copies share the world: one walks by its animators, the other lends its
// limbs to the plain loop. Either side plays 20 frames in a call, so the ratio holds for a single
// frame too.
void benchAnimation() {
	constexpr int heroes = 100, frames = 20;
	Assets::openBuiltIn();
	World::clear();
	const Ref<Object> hero = Assets::find<Template>("HeroStanding")->object();
	std::vector<Ref<SpriteRenderer>> limbs;
	for (int i = 0; i < heroes; ++i) {
		const Ref<Object> walking = copy(hero);
		walking->find<Animator>()->setBool("Walking", true);
		std::ranges::copy(copy(hero)->findAllBelow<SpriteRenderer>(), std::back_inserter(limbs));
	}
	// World::step runs the whole world, so animators left on in the second set would be counted on
	// the animated side, and would move the limbs that belong to the loop.
	for (const Ref<SpriteRenderer>& limb : limbs) limb->object()->root()->find<Animator>()->setEnabled(false);
	World::step();
	float time = 0;
	compare(
	    "100 heroes animated by their files",
	    [] {
		    for (int i = 0; i < frames; ++i) World::step();
	    },
	    "a loop that moves the same limbs by sines",
	    [&] {
		    for (int i = 0; i < frames; ++i) {
			    time += 1 / 60.0f;
			    for (const Ref<SpriteRenderer>& limb : limbs) {
				    limb->object()->setLocalAngles({0, 0, 20 * std::sin(time)});
				    limb->object()->setLocalPosition({0, std::sin(time), 0});
				    limb->object()->setLocalScale({1, 1 + 0.1f * std::sin(time), 1});
			    }
		    }
	    });
	// Leaves no heroes behind for the benches that follow.
	World::clear();
}
