/*
 * Runs the memory game from loading the portraits to paying the prize. Portraits arrive through a
 * callback, and Deal waits for them before it shuffles and lays the cards. Clicks then turn cards
 * in twos, and CheckPair compares them, counts the move and either keeps or hides them. The last
 * pair leads through Celebrate to the end of the game, where moves and seconds become points, a
 * tier and a reward. The clock is attached by Deal and detached by Celebrate.
 */
#include "minigames/memory/MemoryGameManager.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Random.h"
#include "frame/sound/SoundManager.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatSpritePack.h"
#include "minigames/ChainSound.h"
#include "minigames/MinigameSettings.h"
#include "minigames/Seasonal.h"
#include "services/AnalyticsManager.h"

LISTED(MemoryGameManager)

namespace {
const std::string& text(const char* id) { return ReadXML::getString(ReadXML::Game, id); }

void logPoints(int ofMoves, int ofTime, int tier) {
	if (ofMoves > 0) Log::info("Points from Moves ", ofMoves);
	if (ofTime > 0) Log::info("Points from Time ", ofTime);
	Log::info("Points: ", ofMoves + ofTime);
	Log::info("Rew: ", tier);
}
} // namespace

void MemoryGameManager::started() {
	const MiniGameManager& best = Player::instance().minigameManager;
	// Both records are needed, as the text shows moves and time together.
	const bool hasBest = best.memoryHighMoves != best.noRecord && best.memoryHighTime != best.noRecord;
	showBest(hasBest ? filled(text("minigame_memory_best"), best.memoryHighMoves, best.memoryHighTime) : "");

	// At most as many portraits as there are pairs are asked for, even if the season lists more.
	for (const std::string& id : seasonalEntry(m_eventPortraits).m_spritePackIDs | std::views::take(m_pairs))
		CatTypeDatabase::instance().getSpritePack({this, &MemoryGameManager::packArrived}, id);
}

void MemoryGameManager::packArrived(Ref<CatSpritePack> pack) {
	if (!pack) return;
	// Each portrait goes in twice, which is what makes a pair. The examples are set again with
	// every pack, so they differ as soon as a second portrait has come.
	m_spriteList.insert(m_spriteList.end(), 2, pack->typePortrait);
	m_howtoplayPopup->setExamples(m_spriteList.front(), m_spriteList.back());
}

// A game.

void MemoryGameManager::beginGame() {
	m_foundPairs = m_moves = m_time = 0;
	writeCounters();
	start(Deal());
}

// Column by column. The clock runs once all cards lie.
Task MemoryGameManager::Deal() {
	constexpr int cardsInAColumn = 3;
	// Packs may still be on their way when the game begins: nine pairs need 18 entries. The list
	// is kept afterwards, so a later game only shuffles it again.
	co_await until([this] { return std::ssize(m_spriteList) >= 2 * m_pairs; });
	Random::shared().shuffle(m_spriteList);
	const auto deal = [this](MemoryGameCard& card, int index) { card.setCard(m_spriteList[index]); };
	m_cards->show<MemoryGameCard>(std::views::iota(0, 2 * m_pairs), deal, {this, &MemoryGameManager::cardClicked});

	SoundManager::instance().Play(m_cardflySound);
	const std::vector<Ref<MemoryGameCard>> cards = m_cards->rows<MemoryGameCard>();
	// The cards lie row by row: 18 of them make 6 columns, and column 0 takes the cards 0, 6 and
	// 12.
	const int columns = static_cast<int>(cards.size()) / cardsInAColumn;
	for (int column = 0; column < columns; ++column) {
		for (int i = column; i < std::ssize(cards); i += columns) start(cards[i]->FlyIn(m_flyStart->position()));
		co_await seconds(0.1);
	}
	ExternalTimer::OnTimerTick.add(this, &MemoryGameManager::gameTimeTick);
}

void MemoryGameManager::gameTimeTick() {
	// Seconds during which the screen is minimised are not charged to the player.
	if (isMinimised()) return;
	++m_time;
	writeCounters();
}

void MemoryGameManager::cardClicked(int index) {
	const Ref<MemoryGameCard> card = m_cards->rows<MemoryGameCard>().at(index);
	// A card that is face up or still flying cannot be turned, so clicking the same card twice
	// never makes a pair.
	if (m_isComparing || !card->mayBeTurned()) return;
	card->showCard();
	if (m_turnedCard)
		start(CheckPair(std::exchange(m_turnedCard, nullptr), card));
	else
		m_turnedCard = card;
}

Task MemoryGameManager::CheckPair(Ref<MemoryGameCard> first, Ref<MemoryGameCard> other) {
	m_isComparing = true;
	co_await seconds(0.1);
	// Clicks are let in again before a wrong pair is hidden, so the next move can begin during the
	// wait below.
	m_isComparing = false;
	++m_moves;
	writeCounters();
	// Comparing the sprites is enough, since both cards of a pair were given the same one.
	if (first->getPortrait() == other->getPortrait()) {
		first->setPairFound();
		other->setPairFound();
		co_return pairFound();
	}
	m_currentpairInRow = 0;
	co_await seconds(0.2);
	first->hideCard();
	other->hideCard();
}

void MemoryGameManager::pairFound() {
	// The sound gets the streak before this pair is added: 0 for the first, 1 for the second in a
	// row.
	playChainSound(*m_foundSound, m_currentpairInRow);
	m_highPairInRow = std::max(m_highPairInRow, ++m_currentpairInRow);
	// Has to be raised before isDecided compares it with the number of pairs.
	++m_foundPairs;
	if (isDecided()) start(Celebrate());
}

void MemoryGameManager::writeCounters() {
	m_movesText->setText(filled(text("menu_memory_movesMade"), m_moves));
	m_timeText->setText(filled(text("menu_memory_timeTaken"), m_time));
}

// Its end.

Task MemoryGameManager::Celebrate() {
	// Stops the clock first, so the celebration does not add to the time that is scored.
	ExternalTimer::OnTimerTick.remove(this, &MemoryGameManager::gameTimeTick);
	SoundManager::instance().Play(m_memoryWinSound);
	m_winSpray->play();
	co_await seconds(1.2);
	finishGame();
}

void MemoryGameManager::settleGame() {
	MiniGameManager& best = Player::instance().minigameManager;
	if (best.memoryHighMoves == best.noRecord)
		AnalyticsManager::LogFirebaseEvent("minigame_first_time", {{"game", "memory"}});
	const bool areBestMoves = m_moves < best.memoryHighMoves;
	// A time of 0 is never taken as a record, and a stored 0 gives way to any other time.
	const bool isBestTime = m_time != 0 && (m_time < best.memoryHighTime || best.memoryHighTime == 0);
	if (areBestMoves) best.memoryHighMoves = m_moves;
	if (isBestTime) best.memoryHighTime = m_time;

	const MinigameSettings& settings = MinigameSettings::instance();
	// Moves and time are rated apart, and their sum decides the tier. The two parts are also shown
	// singly in the result.
	const int movePoints = settings.memoryMovePoints(m_moves), timePoints = settings.memoryTimePoints(m_time);
	const int tier = MinigameSettings::memoryTier(movePoints + timePoints);
	logPoints(movePoints, timePoints, tier);
	countFinish(tier);
	OnMemoryOver(MissionBase::ActionStrings::Minigame);
	endGame(settings.m_memoryRewards.at(tier), {{text("menu_memory_movesMade"), m_moves, movePoints, areBestMoves},
	                                            {text("menu_memory_timeTaken"), m_time, timePoints, isBestTime}});
}

void MemoryGameManager::countFinish(int tier) const {
	// Both limits are exclusive: 19 seconds are rushed, 51 are tranquil, and 20 to 50 count as
	// neither.
	constexpr int rushedBelow = 20, tranquilAbove = 50;
	PlayerStats& stats = Player::instance().stats();
	PlayerStats::MiniGameStats::Memory& memory = stats.miniGame.memory;
	memory.setHighPairInRow(m_highPairInRow);
	if (m_time < rushedBelow) ++memory.TimesRushedFinish;
	if (m_time > tranquilAbove) ++memory.TimesTranquilFinish;
	++memory.RewardTierCount.at(tier);
	++stats.misc.memoryGamesPlayed;
}
