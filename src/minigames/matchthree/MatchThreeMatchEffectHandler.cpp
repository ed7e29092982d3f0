/*
 * Shows what a step of a cascade brings. PlayAllEffects takes the matches of that step, counts
 * them for the season, lets their points rise and either bursts their tiles or gathers them into
 * the origin tile. Sounds and praise come once for the whole step and depend on its number. The
 * pictures come from the board, and end themselves once their effect is over.
 */
#include "minigames/matchthree/MatchThreeMatchEffectHandler.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "minigames/ChainSound.h"

LISTED(MatchThreeMatchEffectHandler)

namespace {
constexpr double s_lingering = 1.5; // seconds that what rises from a match is kept
}

void MatchThreeMatchEffectHandler::PlayAllEffects(const std::vector<MatchThreeMatch>& matches, int cascadeStep) {
	for (const MatchThreeMatch& match : matches) {
		// Counting reads the picture of a tile from the board, so it comes before the burst or the
		// merge sends that picture to its end.
		countForSeason(match);
		showPoints(match, cascadeStep);
		if (match.makesSpecial())
			start(MergeToOriginTile(match));
		else
			burst(match);
	}
	if (std::ranges::any_of(matches, &MatchThreeMatch::makesSpecial))
		SoundManager::instance().Play(m_specialMatchSound);
	playChainSound(*m_matchSound, cascadeStep);
	praise(cascadeStep);
}

void MatchThreeMatchEffectHandler::burst(const MatchThreeMatch& match) {
	for (const BoardTile* tile : match.tiles) m_board->takePicture(*tile)->burst();
}

// The match is taken by value because the task goes on after the caller's list may be gone. The
// tiles are still pointed to, so the origin has to outlive the wait.
Task MatchThreeMatchEffectHandler::MergeToOriginTile(MatchThreeMatch match) {
	const BoardTile& origin = *match.originTile;
	// Gathering takes three quarters of the effect time, 0.3 of 0.4 seconds for example, so the
	// origin changes before that time is over.
	const double gathering = 0.75 * m_board->layout().matchEffectTime;
	for (const BoardTile* tile : match.tiles) {
		if (tile != &origin) m_board->takePicture(*tile)->mergeInto(m_board->GetGridPosition(origin.cell), gathering);
	}
	co_await seconds(gathering);
	m_board->tileChanged(origin);
}

void MatchThreeMatchEffectHandler::showPoints(const MatchThreeMatch& match, int cascadeStep) {
	// The origin of a special match stays on the board and brings no points. Four tiles that make
	// a special one, in step 2 at 10 points each, show 3 * 2 * 10 = 60.
	const auto vanishing = std::ssize(match.tiles) - (match.makesSpecial() ? 1 : 0);
	const Ref<Object> points = m_board->putOnBoard(m_pointsPrefab, match.tiles[match.tiles.size() / 2]->cell);
	const auto score = vanishing * cascadeStep * MinigameSettings::instance().m_scorePerTile;
	points->findBelow<Label>()->setText(ZevUtil::displayNumber(static_cast<int>(score)));
	destroy(points, s_lingering);
}

void MatchThreeMatchEffectHandler::praise(int cascadeStep) {
	if (cascadeStep < 2) return;
	// Step 2 gets the first praise, and steps beyond the list repeat the last: with three praises,
	// step 7 takes index 2. The list must not be empty.
	m_praiseText->setText(
	    ReadXML::getString(m_praises.at(std::min<std::size_t>(cascadeStep - 2, m_praises.size() - 1))));
	m_praiseText->find<Animator>()->setTrigger("Show");
}

// Valentine's matches only count while a game would pay a potion.
void MatchThreeMatchEffectHandler::countForSeason(const MatchThreeMatch& match) {
	Player& player = Player::instance();
	const bool isValentine =
	    ZevrinEventManager::isCurrentEvent("Valentine") && player.minigameManager.availableEnergy > 0;
	if (!isValentine && !ZevrinEventManager::isCurrentEvent("Easter")) return;

	PlayerStats::EventStats& events = player.stats().events;
	const std::string& picture = m_board->pictureOf(*match.tiles.front())->sprite()->name();
	// Leaves count once for a match, at its middle tile, while potions below count for each tile.
	if (picture.find("Leaf") != picture.npos)
		count(isValentine ? events.matchedLeaves : events.matchedEasterLeaves, m_leavesEffect,
		      *match.tiles[match.tiles.size() / 2]);
	if (!isValentine) return;
	if (picture.find("Potion") != picture.npos) {
		for (const BoardTile* tile : match.tiles) count(events.matchedPotions, m_potionEffect, *tile);
	}
	// This depends on what the match makes and not on its picture, so it can count on top of
	// leaves or potions.
	if (match.matchResult == TileType::Rainbow) count(events.matchedEggs, m_sparkleEffect, *match.originTile);
}

void MatchThreeMatchEffectHandler::count(int& counter, Ref<Object> effect, const BoardTile& tile) {
	++counter;
	Player::Save(false);
	destroy(m_board->putOnBoard(effect, tile.cell), s_lingering);
}
