#include "engine/scene/Time.h"

#include <gtest/gtest.h>

namespace {
// Every test begins at the game's usual pace, whichever settings the one before it has applied.
class UsualPace : public testing::EmptyTestEventListener {
	void OnTestStart(const testing::TestInfo& /*test*/) override {
		Time::setFramesPerSecond(60);
		Time::setScale(1);
	}
};

const bool isListening = [] {
	testing::UnitTest::GetInstance()->listeners().Append(new UsualPace);
	return true;
}();
} // namespace
