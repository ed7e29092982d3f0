/*
 * Plays the match-three game by swipes, taps and keys, and checks the moves left, the score, the
 * pictures and the reward. The helpers read the live board, pick or build a swap on it and carry
 * it out through the interface. Moves set off chains that take time, so awaitRest comes between a
 * move and the next look at the tiles. Tiles are found by id instead of by cell, because their
 * pictures keep their names as they move.
 */
#include "core/ZevUtil.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "frame/widgets/Flashing.h"
#include "minigames/board/MatchThreeMatchFinder.h"
#include "minigames/matchthree/MatchThreeBoardManager.h"
#include "tests/play/EnterHall.h"

#include <gtest/gtest.h>

namespace {
// Looked up at each call, so no reference outlives a scene. The scene must be open, since front()
// of an empty list is undefined.
MatchThreeBoardManager& board() { return *World::findAll<MatchThreeBoardManager>().front(); }
BoardTile& tileAt(Cell cell) { return *board().rules().GetTile(cell); }
std::string nameAt(Cell cell) { return joined("Tile", tileAt(cell).id); }

void awaitRest(Play& play) {
	play.waitUntil(
	    "the board rests", [] { return board().isFree(); }, 30);
}

void beginMatchThree(Play& play) {
	play.open("MatchThreeScene");
	play.tap("Start/Play");
	awaitRest(play);
}

void makeSpecial(Cell cell, TileType type) {
	// Type and color are both changed before the board is told, so that its picture is updated
	// from the finished tile.
	tileAt(cell).type = type;
	tileAt(cell).color = BoardTile::noColor;
	board().tileChanged(tileAt(cell));
}

// Finds two neighbours whose swap does something, or with false one that does nothing. A special
// tile on either side counts as doing something, and both tiles are tried in the other's cell,
// since either may complete a row. Beyond the edge the grid gives null, which is passed over.
std::pair<Cell, Cell> findSwap(bool matching) {
	const TileGrid& grid = board().rules().tiles();
	for (const BoardTile* tile : grid.cells()) {
		for (const Cell direction : Direction::all) {
			const BoardTile* other = grid.at(tile->cell + direction);
			if (other && matching == (tile->isSpecial() || other->isSpecial() ||
			                          MatchThreeMatchFinder::wouldMatch(grid, *tile, other->cell) ||
			                          MatchThreeMatchFinder::wouldMatch(grid, *other, tile->cell)))
				return {tile->cell, other->cell};
		}
	}
	throw std::runtime_error("there is no such swap");
}

void swipe(Play& play, std::pair<Cell, Cell> move) {
	const auto [from, to] = move;
	// The drag is the step between the cells times 90: from {3, 3} to {4, 3} it is (90, 0).
	play.drag(nameAt(from), Vec2{static_cast<float>(to.x - from.x), static_cast<float>(to.y - from.y)} * 90);
}

// Each tile of the rules has its picture in its cell, and there is no other.
void expectPicturesInPlace(Play& play) {
	play.wait(0.75);
	const BoardTiles& tiles = board().rules().tiles().cells();
	// The loop below goes over the tiles of the rules and would miss a picture left behind by a
	// removed tile; the count catches it.
	EXPECT_EQ(play.find("Board/Tiles")->childCount(), tiles.size());
	for (const BoardTile* tile : tiles) {
		EXPECT_EQ(board().pictureOf(*tile)->place(), board().GetGridPosition(tile->cell));
		EXPECT_EQ(board().pictureOf(*tile)->sprite(), board().spriteOf(*tile));
	}
}
} // namespace

PLAY(MatchThreeFromTheHallAndBack) {
	play.setDate(DateTime(2027, 3, 3, 12));
	enterHallAfterLessons(play);
	play.picture("hall");
	play.tap("Goods/Games");
	play.wait(0.3);
	play.picture("choice");
	play.tap("MatchThree/Play");
	play.waitFor("Start/Play");
	play.wait(1);
	play.picture("match-three-start");
	Player& player = Player::instance();
	EXPECT_EQ(play.label("Start/Stock"), "Prizes left");
	player.garrison.setEnergyPotion(player.garrison.capacity(RewardEnum::EnergyPotion));
	play.wait(1.1);
	play.picture("match-three-no-room");
	EXPECT_EQ(play.label("Start/Stock"), "No potion now: you can't carry more");
	// Makes room again, so that the one potion won by this game can be counted at the end.
	player.garrison.setEnergyPotion(0);

	// The flag is needed just at the start, when the number of moves is set: 10 in place of the
	// usual 20.
	player.tutManager.m_isTutorial = true;
	play.tap("Start/Play");
	player.tutManager.m_isTutorial = false;
	awaitRest(play);
	EXPECT_EQ(play.label("Tally/Moves"), "10") << "half as many during the first lessons";

	swipe(play, findSwap(false));
	awaitRest(play);
	// A swap that matches nothing is undone and costs no move.
	EXPECT_EQ(play.label("Tally/Moves"), "10");
	expectPicturesInPlace(play);
	const auto [first, other] = findSwap(true);
	play.tap(nameAt(first));
	play.picture("match-three-selected");
	play.tap(nameAt(other));
	play.wait(0.3);
	play.picture("match-three-match");
	// The two taps above used the first of ten moves. The loop sees 9 down to 1 and makes the
	// other nine.
	for (int moves = 9; moves > 0; --moves) {
		awaitRest(play);
		EXPECT_EQ(play.label("Tally/Moves"), joined(moves));
		swipe(play, findSwap(true));
	}

	// Escape is pressed while the last move may still be running, and must finish it instead of
	// leaving.
	play.press(Key::Escape);
	EXPECT_TRUE(play.sees("Result")) << "all that the last move brings comes at once";
	EXPECT_TRUE(board().isFree());
	EXPECT_EQ(play.label("Tally/Score"), ZevUtil::displayNumber(player.minigameManager.matchThreeHighscore));
	EXPECT_EQ(player.garrison.energyPotion(), 1);
	EXPECT_EQ(player.stats().misc.matchThreeGamesPlayed, 1);
	play.wait(1.35);
	play.picture("match-three-result");
	EXPECT_EQ(play.label("Results/Score/Amount"),
	          "Score " + ZevUtil::displayNumber(player.minigameManager.matchThreeHighscore));

	play.tap("Again");
	awaitRest(play);
	EXPECT_EQ(play.label("Tally/Score"), "0");
	expectPicturesInPlace(play);
	play.tap("Table/Leave");
	play.wait(0.3);
	play.picture("match-three-warning");
	play.tap("Warning/Panel/Stay"); // which lies over a tile
	EXPECT_FALSE(board().selected());
	play.press(Key::Escape);
	play.tap("Warning/Panel/Leave");
	play.waitUntil("the hall", [] { return Scenes::activeName() == "Game"; });
	EXPECT_EQ(player.garrison.energyPotion(), 1) << "a game that was given up pays nothing";
}

PLAY(MatchThreeSpecialTilesGoOff) {
	using enum TileType;
	play.setDate(DateTime(2027, 10, 20, 12));
	beginMatchThree(play);
	Player::instance().m_hideFlashingImages = true;
	for (const auto& [first, other] : {std::pair(RowRocket, RowRocket),
	                                   {Bomb, Bomb},
	                                   {Bomb, ColumnRocket},
	                                   {Rainbow, RowRocket},
	                                   {Bomb, Rainbow},
	                                   {Rainbow, Rainbow}}) {
		makeSpecial({3, 3}, first);
		makeSpecial({4, 3}, other);
		swipe(play, {{3, 3}, {4, 3}});
		play.wait(first == RowRocket || other == ColumnRocket ? 0.2 : 0.4);
		play.picture(joined("match-three-", first, "-", other));
		// With flashing images hidden, the effects must still be there but their images must not
		// be live.
		const auto flashes = play.find("Board/Effects")->findAllBelow<Flashing>();
		EXPECT_FALSE(flashes.empty());
		for (const Ref<Flashing>& flash : flashes) EXPECT_FALSE(flash->find<Image>()->isLive());
		awaitRest(play);
		expectPicturesInPlace(play);
	}

	// Six swaps have brought 20 moves down to 14. Tapping a rainbow twice costs nothing, while the
	// bomb goes off and leaves 13.
	for (const auto& [type, movesLeft] : {std::pair(Rainbow, "14"), {Bomb, "13"}}) {
		makeSpecial({0, 0}, type);
		play.tap(nameAt({0, 0}));
		play.tap(nameAt({0, 0}));
		EXPECT_EQ(play.label("Tally/Moves"), movesLeft) << "a second tap sets off all but a rainbow";
		play.wait(0.6);
		if (type == Rainbow) play.tap("Tally");
	}
}

PLAY(MatchThreeByKeys) {
	play.open("MatchThreeScene");
	play.press(Key::Enter);
	EXPECT_TRUE(play.sees("Start/Play")) << "it has only just appeared";
	play.wait(0.7);
	play.press(Key::Enter);
	EXPECT_FALSE(play.sees("Start/Play"));
	awaitRest(play);
	for (const Key key : {Key::Tab, Key::Space, Key::A, Key::Left, Key::W, Key::Up, Key::D, Key::S, Key::Enter})
		play.press(key);
	// The six direction keys add up to one cell left and one up. Rows count upwards, so Down then
	// leads from {2, 4} to the rocket at {2, 3}.
	EXPECT_EQ(board().selected(), (Cell{2, 4}));
	play.picture("match-three-keys");
	makeSpecial({2, 3}, TileType::RowRocket);
	play.press(Key::Down);
	play.press(Key::Space);
	EXPECT_EQ(play.label("Tally/Moves"), "19");

	// Q and E swap the tile at {2, 3} with its left and right neighbours. A bomb there makes the
	// swap valid whatever the colors, so two moves go: 19 to 17.
	for (const auto& [key, neighbour] : {std::pair(Key::Q, Cell{1, 3}), {Key::E, Cell{3, 3}}}) {
		awaitRest(play);
		makeSpecial(neighbour, TileType::Bomb);
		play.press(key);
	}
	EXPECT_EQ(play.label("Tally/Moves"), "17");
	EXPECT_EQ(Scenes::activeName(), "MatchThreeScene") << "Q and S lead nowhere from here";
}

PLAY(MatchThreeCountsValentinesPotionsAndHints) {
	constexpr int potion = 4;
	play.setDate(DateTime(2027, 2, 10, 12));
	beginMatchThree(play);
	play.waitUntil("a hint", [] {
		return std::ranges::any_of(board().rules().useableTiles(), [](const BoardTile* tile) {
			return board().pictureOf(*tile)->find<Animator>()->getBool("Highlight");
		});
	});
	// The row becomes potion, potion, 9, potion. Swapping the last two puts potions at 0, 1 and 2,
	// a match of three; tiles that fall in later may add more, so the check is for at least 3.
	for (const auto& [x, color] : {std::pair(0, potion), {1, potion}, {2, 9}, {3, potion}}) {
		tileAt({x, 0}).color = color;
		if (color == potion) board().pictureOf(tileAt({x, 0}))->Setup(board().spriteOf(tileAt({x, 0})));
	}
	swipe(play, {{3, 0}, {2, 0}});
	play.wait(0.35);
	play.picture("match-three-valentine");
	EXPECT_GE(Player::instance().stats().events.matchedPotions, 3);
}
