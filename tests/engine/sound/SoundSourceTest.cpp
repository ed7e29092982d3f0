/*
 * Follows a sound source from a template to its copy in the scene, with the clock moved by hand.
 * The template stays silent, the copy plays, and hiding it or giving it another clip stops it
 * until play() is called again.
 */
#include "engine/sound/SoundSource.h"
#include "engine/base/Clock.h"
#include "engine/scene/World.h"
#include "tests/SetFields.h"
#include "tests/engine/sound/Wav.h"

#include <gtest/gtest.h>

TEST(SoundSource, PlaysFromACopyUntilItIsHidden) {
	Clock::advance({});
	// Ten seconds and a tenth of one, at 8000 samples a second.
	SoundClip tune(wav(8000, steady(0, 80'000))), knock(wav(8000, steady(0, 800)));
	const Ref<Object> pattern = Object::make("Tune", World::templates());
	const Ref<SoundSource> authored = pattern->add<SoundSource>();
	authored->setClip(tune);
	setFields(*authored, R"({"m_loop": true})");
	authored->play();
	EXPECT_FALSE(authored->isPlaying()) << "templates are only there to be copied";

	const Ref<SoundSource> source = copy(authored, World::scene());
	source->play();
	source->playOnce(knock);
	// The loop of ten seconds is then 2 seconds into its second round; the knock has no part in
	// position().
	Clock::advance(TimeSpan::fromSeconds(12));
	EXPECT_TRUE(source->isPlaying());
	EXPECT_NEAR(source->position(), 2, 1e-3);

	source->object()->setActive(false);
	EXPECT_FALSE(source->isPlaying());
	source->object()->setActive(true);
	EXPECT_FALSE(source->isPlaying()) << "it waits to be played again";
	source->play();
	source->setClip(knock);
	EXPECT_FALSE(source->isPlaying());
	World::clear();
	Clock::release();
}
