#pragma once

#include "core/garrison/Guild.h"
#include "engine/base/TimeSpan.h"

struct ReputationReward;

// The player's way from one level of a guild to the next. It holds nothing itself: all is read from the player's
// record.
class GuildStanding {
public:
	enum class State {
		Default,   // tokens are wanted
		CanCraft,  // the bar is full, and the chest may be started
		Crafting,  // it is being opened
		CanCollect // it is ready
	};

	explicit GuildStanding(Guild guild) : m_guild(guild) {}

	static bool areGuildsUnlocked();
	static bool isAChestReady();

	State state() const;
	int exp() const;
	int requiredExp() const;
	// With a full bar the next level counts as reached, though only the chest brings it.
	int shownLevel() const;

	// Puts right what a changed table, a damaged save or a clock set back has left impossible.
	void repair();

	// False while there are no tokens to hand in, or while a full bar waits for another guild's chest.
	bool canGoOn() const;
	// Hands in as many tokens as the bar still takes: earned ones, or bought ones when there are no others. False
	// without any.
	bool TurnInTokens();
	// False while another guild's chest is being opened.
	bool startOpening();

	// The chest that is being opened. Finishing it costs gems; false when there are too few.
	static TimeSpan chestTimeLeft();
	static int gemsToFinish();
	static bool finishForGems();

	// What the ready chest holds. It is granted when the chest is opened on the screen.
	const ReputationReward* drawReward() const;

	// Once in a game, to show a newcomer how it goes.
	static bool isGiftWaiting();
	static void takeGift();

private:
	int tokensToTurnIn() const;

	Guild m_guild;
};
