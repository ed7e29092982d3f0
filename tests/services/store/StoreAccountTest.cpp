/*
 * Checks that money from a purse kept in the Preferences gets into the player's save once, and
 * that balances add up when one save takes the place of another. startWithOlderPurse loads a save
 * with such a purse beside it; goOnWith lets a document take over from the present player and
 * loads the result.
 */
#include "services/store/StoreAccount.h"

#include "core/save/SaveDocument.h"
#include "core/save/ServerSaveData.h"
#include "tests/GameTest.h"

#include <nlohmann/json.hpp>

namespace {
// Older games kept a purse on each computer.
class OlderPurseTest : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		first = cents();
	}

	static int cents() { return Purse::open().cents(); }
	static std::string withoutPurse() {
		auto document = nlohmann::ordered_json::parse(SaveDocument::write(Player::instance()));
		document.erase("storeAccount");
		return document.dump(2);
	}
	static void startWithOlderPurse(const std::string& document, const char* countedAt = "2026-03-04T12:00:00Z") {
		Preferences::instance().set("save", document);
		Preferences::instance().set("storePurse", joined(R"({"m_cents": 5100, "m_countedAt": ")", countedAt, "\"}"));
		Player::Load();
	}
	// As when it is chosen in place of the player's.
	static void goOnWith(const std::string& document) {
		// takePlaceOf needs the present player, so it comes before Load, which replaces that one.
		const auto player = SaveDocument::readWhole(document);
		player->takePlaceOf(Player::instance());
		Player::Load(SaveDocument::write(*player));
	}

	int first = 0;
};
} // namespace

TEST_F(OlderPurseTest, MovesIntoTheGarrisonOnce) {
	const std::string older = withoutPurse();
	startWithOlderPurse(older);
	EXPECT_EQ(cents(), 5100);
	// Each counts as an earlier state of the other, so neither is ahead: the move alone is no
	// progress.
	const auto before = ServerSaveData::read(older), after = ServerSaveData::read(Preferences::instance().text("save"));
	EXPECT_TRUE(before->isEarlierStateOf(*after));
	EXPECT_TRUE(after->isEarlierStateOf(*before)) << "two computers with such a purse would bring a question";
	Player::Load();
	EXPECT_EQ(cents(), 5100) << "killed before anything else was saved";

	EXPECT_TRUE(Purse::open().pay(5000));
	goOnWith(older);
	// The older save has no account of its own, yet the 100 left here survive and the 5100 don't
	// return.
	EXPECT_EQ(cents(), 100);

	Clock::advance(TimeSpan::fromMinutes(1));
	const Player another;
	goOnWith(SaveDocument::write(another));
	EXPECT_EQ(cents(), first);
	Player::Load("{}");
	EXPECT_EQ(cents(), first);
}

// The garrison was played on a new computer first.
TEST_F(OlderPurseTest, FollowsAGarrisonThatHasMovedOn) {
	const std::string older = withoutPurse();
	Player::Load(std::string(older));
	const std::string elsewhere = SaveDocument::write(Player::instance());
	startWithOlderPurse(older);
	EXPECT_TRUE(Purse::open().pay(100));
	goOnWith(elsewhere);
	// 5100 less 100 from here, and the new purse that elsewhere began with.
	EXPECT_EQ(cents(), 5000 + first);

	const std::string both = SaveDocument::write(Player::instance());
	startWithOlderPurse(older);
	goOnWith(both);
	EXPECT_EQ(cents(), 5000 + first) << "that money has come already";
}

TEST_F(OlderPurseTest, BringsAllThatSeveralComputersHad) {
	const std::string older = withoutPurse();
	startWithOlderPurse(older);
	const std::string elsewhere = SaveDocument::write(Player::instance());
	Clock::advance(TimeSpan::fromMinutes(1));
	// Differs from the first purse by its date and by the minute above; the same purse brought
	// twice counts once, as the test before shows.
	startWithOlderPurse(older, "2026-03-05T12:00:00Z");
	goOnWith(elsewhere);
	EXPECT_EQ(cents(), 2 * 5100) << "though a purse doesn't grow to that";
}
