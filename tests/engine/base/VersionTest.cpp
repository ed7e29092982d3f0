/*
 * Checks that versions of two to four numbers are ordered by value, and that other texts give
 * none.
 */
#include "engine/base/Version.h"

#include <gtest/gtest.h>

TEST(Version, ComparesNumberByNumber) {
	// What can't be read ranks below 0.1, and 1.2 ranks below 1.2.0.
	const char* const rising[] = {"nonsense", "0.1", "1.2", "1.2.0", "1.9.30", "1.12", "1.12.0.1", "2.0"};
	for (std::size_t i = 1; i < std::size(rising); ++i)
		EXPECT_LT(parsedVersion(rising[i - 1]), parsedVersion(rising[i])) << rising[i];
	for (const char* none : {"", "1", "1.", ".1", "1..2", "1.-2", "1.2b", " 1.2", "1.2.3.4.5", "1.99999999999"})
		EXPECT_FALSE(parsedVersion(none)) << none;
}
