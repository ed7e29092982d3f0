/*
 * Starts a program with a file name full of signs that a shell would act on, and checks that it
 * arrives as one argument.
 */
#include "engine/application/Platform.h"
#include "tests/ScratchFolder.h"

#include <gtest/gtest.h>
#include <thread>

TEST(Platform, HandsAProgramItsArgumentWhole) {
	const ScratchFolder folder;
	const std::filesystem::path file = folder.path() / "a b; echo $(c) 'd' &.png";
	ASSERT_TRUE(Platform::launch("touch", file));
	// The program runs on its own, so its file is awaited for about ten seconds at most.
	for (int waits = 0; waits < 1000 && !std::filesystem::exists(file); ++waits)
		std::this_thread::sleep_for(std::chrono::milliseconds(10));
	EXPECT_TRUE(std::filesystem::exists(file));
	EXPECT_FALSE(Platform::launch(folder.path() / "no such program", file));
}
