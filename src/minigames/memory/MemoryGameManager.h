#pragma once

#include "engine/sound/SoundSource.h"
#include "events/ZevrinEventManager.h"
#include "frame/widgets/RowList.h"
#include "minigames/MinigameScreen.h"
#include "minigames/memory/MemoryGameCard.h"
#include "minigames/memory/MemoryHowTo.h"

class CatSpritePack;

// The memory game: heroes' portraits lie face down in pairs, and the player turns two at a time. Few moves and few
// seconds earn the better prizes.
class MemoryGameManager : public MinigameScreen {
public:
	// Tells "minigame" of each finished game.
	static inline Event<std::string> OnMemoryOver;

private:
	// The heroes of one season, a pair of cards each.
	struct MemoryGamePortraitHolder {
		ZevrinEventManager::EventType m_eventType = ZevrinEventManager::EventType::NONE;
		std::vector<std::string> m_spritePackIDs;

		FIELDS(MemoryGamePortraitHolder, m_eventType, m_spritePackIDs)
	};

	void started() override;
	void packArrived(Ref<CatSpritePack> pack);

	// A game.
	void beginGame() override;
	Task Deal();
	void gameTimeTick();
	void cardClicked(int index);
	Task CheckPair(Ref<MemoryGameCard> first, Ref<MemoryGameCard> other);
	void pairFound();
	void writeCounters();

	// Its end.
	bool isDecided() const override { return m_foundPairs == m_pairs; }
	Task Celebrate();
	void settleGame() override;
	void countFinish(int tier) const;

	std::vector<MemoryGamePortraitHolder> m_eventPortraits; // the first one is for the rest of the year
	int m_pairs = 9;                                        // a multiple of three
	Ref<RowList> m_cards;
	Ref<Object> m_flyStart;
	Ref<Label> m_movesText, m_timeText;
	Ref<ParticleSystem> m_winSpray;
	Ref<MemoryHowTo> m_howtoplayPopup;
	Ref<Sound> m_cardflySound, m_memoryWinSound;
	Ref<SoundSource> m_foundSound; // higher with each pair in a row

	std::vector<Ref<Sprite>> m_spriteList; // two of each portrait
	Ref<MemoryGameCard> m_turnedCard;      // the first of a move
	bool m_isComparing = false;
	int m_foundPairs = 0, m_moves = 0, m_time = 0;
	int m_currentpairInRow = 0, m_highPairInRow = 0; // they go on from game to game

	FIELDS(MemoryGameManager, m_eventPortraits, m_pairs, m_cards, m_flyStart, m_movesText, m_timeText, m_winSpray,
	       m_howtoplayPopup, m_cardflySound, m_memoryWinSound, m_foundSound)
};
