/*
 * Writes bundles, damages them or gives them a false list, and checks that reading refuses the
 * file or misses an entry but never gives out wrong content. A helper turns each outcome into a
 * text that can be compared, and the fixture silences the log meanwhile.
 */
#include "engine/assets/Bundle.h"

#include "engine/base/CheckSum.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "tests/ScratchFolder.h"

#include <gtest/gtest.h>

namespace {
// Opens such a file and reads all it offers; the content, or "refused".
std::string read(const std::filesystem::path& file, std::string_view bytes) {
	Files::write(file, bytes, {.waits = false});
	std::string found;
	try {
		Bundle bundle(file);
		for (const Bundle::Entry& entry : bundle.entries()) found += bundle.content(entry).value_or("missing") + " ";
	} catch (const std::runtime_error&) {
		return "refused";
	}
	return found;
}

class Bundles : public testing::Test {
protected:
	void SetUp() override { Log::setLevel(LogLevel::Silent); }
	void TearDown() override { Log::setLevel(LogLevel::Debug); }

	const ScratchFolder m_folder;
	const std::filesystem::path m_file = m_folder / "test.bundle";
};
} // namespace

TEST_F(Bundles, NeverGiveOutWhatIsDamaged) {
	Bundle::write(m_file, {{"TextFile", "text/a", "one"}, {"TextFile", "text/b", "two"}});
	const std::string whole = *Files::read(m_file);
	ASSERT_EQ(read(m_file, whole), "one two ");

	// The whole content isn't among these, so each cut and each changed byte has to be noticed,
	// wherever it lies.
	const std::set<std::string> harmless{"refused", "missing two ", "one missing ", "missing missing "};
	for (std::size_t at = 0; at < whole.size(); ++at) {
		EXPECT_TRUE(harmless.contains(read(m_file, whole.substr(0, at)))) << "cut off at " << at;
		std::string damaged = whole;
		// Flips two bits, so the byte differs whatever it was.
		damaged[at] ^= 0x11;
		EXPECT_TRUE(harmless.contains(read(m_file, damaged))) << "changed at " << at;
	}
}

TEST_F(Bundles, StandListsThatLie) {
	for (const std::string list :
	     {"", "{}", "[1]", "[[]]", R"([["A","a",-9,4,0]])", R"([["A","a",0,-1,0]])",
	      R"([["A","a",9223372036854775807,1,0]])", R"([["A","a",0,99999999999,0]])", R"([["A","a",0,1,0,[[)"}) {
		// The list's length and check sum follow as 64-bit numbers. Both are right, so the list
		// passes the sum and is judged by what it says: places and sizes that are negative,
		// overflow or lie beyond the end.
		std::string bytes = "TWBUNDL1";
		for (const std::uint64_t number : {std::uint64_t{list.size()}, std::uint64_t{checkSum(list)}})
			bytes.append(reinterpret_cast<const char*>(&number), sizeof number);
		EXPECT_EQ(read(m_file, bytes + list + "content").find("content"), std::string::npos) << list;
	}
}
