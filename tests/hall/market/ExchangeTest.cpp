/*
 * Checks how the market picks the pair it proposes, by setting the stores and reading the proposal
 * after each change.
 */
#include "hall/market/Exchange.h"

#include "core/Player.h"
#include "tests/GameTest.h"

using ExchangeTest = GameTest;

TEST_F(ExchangeTest, TheMarketProposesWhatCanBeTraded) {
	using enum RewardEnum;
	Player& player = Player::instance();
	GarrsionData& stores = player.garrison;
	const auto proposes = [](RewardEnum from, RewardEnum to) {
		const Exchange proposal = Exchange::proposal();
		EXPECT_EQ(proposal.from, from) << enumText(proposal.from);
		EXPECT_EQ(proposal.to, to) << enumText(proposal.to);
	};
	for (const RewardEnum good : Exchange::goods) stores.setAmount(good, 0);
	proposes(Metal, Wood);
	stores.setAmount(RareMetal, 1);
	proposes(RareMetal, Wood);
	for (const RewardEnum good : {Metal, Wood, Gold}) stores.setAmount(good, 100);
	proposes(Metal, Wood);

	ASSERT_TRUE(RunningExchange::start({Gold, Cloth, 1}));
	RunningExchange::finishNow();
	ASSERT_TRUE(RunningExchange::claim());
	proposes(Metal, Cloth);
	// The same 100 of metal, wood and gold gave Metal to Wood above, so the finished exchange is
	// what now favours Gold and Cloth.
	stores.setAmount(Gold, 100);
	proposes(Gold, Cloth);
	// A full store drops out as the target, so cloth gives way to metal.
	stores.setAmount(Cloth, stores.capacity(Cloth));
	proposes(Gold, Metal);
}
