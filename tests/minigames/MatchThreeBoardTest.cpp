/*
 * Plays the match-three board without a screen, both from drawn pictures and in random games. lay
 * paints a picture over a grid; Game owns a board, listens to it as its observer and plays a swap
 * out in one long advance, leaving plain counters to read. What the move itself does is kept apart
 * from what falls in later, as refills are random. RandomGames checks only that boards come to
 * rest and moves don't run out.
 */
#include "minigames/board/MatchThreeBoard.h"
#include "minigames/board/MatchThreeMatchFinder.h"

#include <gtest/gtest.h>

#include <set>

namespace {
using Sketch = std::vector<std::string_view>;
constexpr double s_anyCascade = 1000; // seconds

// Rows from the top. Digits are colours; | - B and * are the two rockets, the bomb and the rainbow. Dots are filled in
// so that they match nothing, and can't be made to.
void lay(const TileGrid& grid, const Sketch& picture) {
	using enum TileType;
	static const std::map<char, TileType> specials{{'|', ColumnRocket}, {'-', RowRocket}, {'B', Bomb}, {'*', Rainbow}};
	for (BoardTile* tile : grid.cells()) {
		// Pictures run from the top but y counts from the bottom: in a grid of 7 rows, picture row
		// 0 is y 6 and row 3 is y 3.
		const std::size_t row = grid.rows() - 1 - tile->cell.y, column = tile->cell.x;
		const char mark = row < picture.size() && column < picture[row].size() ? picture[row][column] : '.';
		tile->type = specials.contains(mark) ? specials.at(mark) : Normal;
		// Adding the id gives each dot a colour of its own, well clear of the digits 0 to 9.
		tile->color = tile->isSpecial() ? BoardTile::noColor : mark == '.' ? 100 + tile->id : mark - '0';
		tile->turnAction = BoardTile::TurnAction::None;
	}
}

// A game that notes what its board tells. The first refill ends what a move itself has done.
struct Game : BoardObserver {
	// The picture goes on only after the opening fill has been played out. Without one, the board
	// stays as the seed made it.
	explicit Game(std::uint64_t seed, const Sketch& picture = {}) : board({}, settings, Random(seed), *this) {
		board.CreateBoard();
		board.advance(s_anyCascade);
		if (!picture.empty()) lay(board.tiles(), picture);
	}
	void swap(Cell first, Cell other) {
		board.SwapTile(first, other);
		board.advance(s_anyCascade);
	}

	// Opens the span that setOff, destroyed and firstScore cover. The first tileAdded closes it,
	// so a random refill can't change them.
	void moveMade() override { ++moves, isFirstWave = true; }
	void tileAdded(const BoardTile&, float) override { isFirstWave = false; }
	void scored(int points) override { score += points, firstScore += isFirstWave ? points : 0; }
	void wentOff(const BoardTile& special, const BoardTiles&, double) override {
		if (isFirstWave) setOff.push_back(special.type);
	}
	void tileDestroyed(const BoardTile& tile) override {
		if (isFirstWave) destroyed.insert(tile.id);
	}

	MinigameSettings settings;
	int moves = 0, score = 0, firstScore = 0;
	bool isFirstWave = false;
	std::vector<TileType> setOff;
	std::set<int> destroyed;
	// Stands last because members are built in this order: the board takes the settings, and its
	// callbacks write to the counters above.
	MatchThreeBoard board;
};

// Judged without the finder.
bool restsWhole(const TileGrid& grid) {
	// Cells lie column by column, so index i is column i / rows at height i % rows. With 7 rows,
	// cell 16 is (2, 2): it is compared with 15 and 14 below and with 9 and 2 to the left, which
	// have passed the null check by then.
	const int rows = grid.rows(), count = static_cast<int>(grid.cells().size());
	BoardTile* const* cells = grid.cells().data();
	for (int i = 0; i < count; ++i) {
		const BoardTile* tile = cells[i];
		if (!tile || tile->isQueued || tile->isSpent || tile->cell.x != i / rows || tile->cell.y != i % rows)
			return false;
		const int color = tile->color;
		// Special tiles share noColor, so three of them side by side would otherwise pass for a
		// run.
		if (color == BoardTile::noColor) continue;
		if (i % rows >= 2 && cells[i - 1]->color == color && cells[i - 2]->color == color) return false;
		if (i >= 2 * rows && cells[i - rows]->color == color && cells[i - 2 * rows]->color == color) return false;
	}
	return true;
}
} // namespace

TEST(MatchThreeBoard, ShapesLeaveTheirSpecialTiles) {
	using enum TileType;
	// Four side by side leave a column rocket, four on top of each other a row rocket. Where two
	// lines cross, the crossing tile is the origin, and five in a line stay a rainbow even with a
	// stem.
	const struct {
		Sketch picture;
		TileType result;
		Cell origin;
	} shapes[] = {
	    {{"111"}, Normal, {0, 6}},
	    {{"1111"}, ColumnRocket, {0, 6}},
	    {{"1", "1", "1", "1"}, RowRocket, {0, 4}},
	    {{"11111"}, Rainbow, {2, 6}},
	    {{"1", "1", "111"}, Bomb, {0, 4}},
	    {{"111", ".1.", ".1."}, Bomb, {1, 6}},
	    {{"..1", "111", "..1"}, Bomb, {2, 5}},
	    {{".1.", "111", ".1."}, Bomb, {1, 5}},
	    {{"1111", ".1", ".1"}, Bomb, {1, 6}},
	    {{"11111", "..1", "..1"}, Rainbow, {2, 6}},
	};
	for (const auto& [picture, result, origin] : shapes) {
		SCOPED_TRACE(testing::PrintToString(picture));
		TileGrid grid(8, 7);
		for (int i = 0; i < 8 * 7; ++i) grid.add({i / 7, i % 7}, 0);
		lay(grid, picture);
		const std::vector<MatchThreeMatch> matches = MatchThreeMatchFinder::FindAllMatches(grid);
		ASSERT_EQ(matches.size(), 1u);
		EXPECT_EQ(matches[0].matchResult, result);
		EXPECT_EQ(matches[0].originTile->cell, origin);
	}
}

TEST(MatchThreeBoard, OnlyASwapThatMatchesIsAMove) {
	Game game(1, {"11.1", "..1"});
	game.swap({5, 0}, {6, 0});
	game.swap({0, 6}, {-1, 6});
	game.swap({2, 5}, {3, 6});
	EXPECT_EQ(game.moves, 0);

	const BoardTile& moved = *game.board.GetTile({2, 5});
	// Called on the board itself, so no time passes before the next swap.
	game.board.SwapTile({2, 5}, {2, 6});
	game.swap({0, 0}, {0, 1}); // while the board is busy
	EXPECT_EQ(game.moves, 1);
	EXPECT_EQ(moved.type, TileType::ColumnRocket) << "the player's own tile becomes the rocket";
	// Four tiles match: one turns into the rocket for 120, the other three go for 60 each.
	EXPECT_EQ(game.firstScore, 120 + 3 * 60);
}

TEST(MatchThreeBoard, EachStepOfACascadeScoresMore) {
	// The three ones go, and a two falls beside its like.
	Game game(1, {"", "", "", "..2", "..1", "...1", "221"});
	// This completes column 2 at heights 0 to 2. The two at (2, 3) then drops to (2, 0), beside
	// those at (0, 0) and (1, 0), and this second step pays double.
	game.swap({3, 1}, {2, 1});
	EXPECT_EQ(game.firstScore, 3 * 60);
	EXPECT_EQ(game.score, 3 * 60 + 3 * 60 * 2);
}

// The tile at (3, 3) is swapped with the one to its right.
TEST(MatchThreeBoard, SpecialTilesAndTheirPairs) {
	using enum TileType;
	// The special tile acts from (4, 3), where the swap puts it. On 8 columns by 7 rows, a row
	// rocket takes the 7 others in its row, a column rocket the 6 others in its column. For a bomb
	// with a rocket, three rows hold 24 tiles less the pair, so 22, and three columns add 4 each,
	// so 12.
	const struct {
		std::string_view row;
		std::vector<TileType> setOff;
		std::size_t destroyed;
		int score;
	} swaps[] = {
	    {"...|.", {ColumnRocket}, 6, 60 + 6 * 60},
	    {"...-.", {RowRocket}, 7, 60 + 7 * 60},
	    {"...B.", {Bomb}, 12, 200 + 12 * 60},
	    {"2..*2.2", {Rainbow}, 3, 60 + 3 * 60},
	    {"-..-.", {RowRocket}, 7, 60 + 7 * 60},                     // its like is only taken
	    {"|..-.", {RowRocket, ColumnRocket}, 12, 2 * 60 + 12 * 60}, // another is set off
	    {"...||", {RowRocket, ColumnRocket}, 12, 2 * 60 + 12 * 60},
	    {"...BB", {DoubleBomb}, 24, 2 * 540 + 24 * 60},
	    {"...B-", {BombRocket}, 22 + 12, 260 + (2 * 22 + 12) * 60}, // the rows score twice
	    {"B..**", {DoubleRainbow}, 54, 2 * 60 + 54 * 60},
	};
	for (const auto& [row, setOff, destroyed, score] : swaps) {
		SCOPED_TRACE(row);
		Game game(1, {"", "", "", row});
		game.swap({3, 3}, {4, 3});
		EXPECT_EQ(game.moves, 1);
		EXPECT_EQ(game.setOff, setOff);
		EXPECT_EQ(game.destroyed.size(), destroyed);
		EXPECT_EQ(game.firstScore, score);
	}
}

TEST(MatchThreeBoard, ARainbowTurnsAColourIntoItsPartner) {
	using enum TileType;
	for (const std::string_view pair : {"...*B", "...|*"}) {
		// The colours 0 to 4 each lie here twice, so whichever the rainbow takes, two tiles turn.
		Game game(1, {"01234", "", "", pair, "", "", "...01234"});
		game.swap({3, 3}, {4, 3});
		ASSERT_EQ(game.setOff.size(), 3u) << "the pair, and both tiles of whichever colour";
		const bool areBombs = pair.ends_with('B');
		EXPECT_EQ(game.setOff[0], areBombs ? BombRainbow : RainbowRocket);
		EXPECT_EQ(game.setOff[1] == Bomb && game.setOff[2] == Bomb, areBombs);
	}
}

TEST(MatchThreeBoard, ARocketSparesTheSpecialTileThatItsOwnSwapMakes) {
	// The swapped 1 completes four in column 0 and becomes a rocket at (0, 4), in the very row
	// that the old rocket clears from (1, 4).
	Game game(1, {"1", "1", "-1", "1"});
	const BoardTile& made = *game.board.GetTile({1, 4});
	game.swap({0, 4}, {1, 4});
	EXPECT_EQ(game.setOff, std::vector{TileType::RowRocket});
	EXPECT_EQ(game.board.GetTile(made.cell), &made);
	EXPECT_TRUE(made.isSpecial());
}

TEST(MatchThreeBoard, ABoardWithoutAMoveGetsARocket) {
	Game game(1, {"."});
	game.swap({0, 0}, {1, 0});
	const BoardTiles useable = game.board.useableTiles();
	ASSERT_EQ(useable.size(), 1u);
	EXPECT_EQ(useable[0]->type, TileType::RowRocket);
}

// Ten thousand games, in shares that run side by side.
class RandomGames : public testing::TestWithParam<int> {};
// Gives 20 cases, starting at 0, 500 and so on to 9500. The step has to equal the 500 seeds that a
// case plays, or seeds are skipped or played twice.
INSTANTIATE_TEST_SUITE_P(MatchThreeBoard, RandomGames, testing::Range(0, 10'000, 500));

TEST_P(RandomGames, AllEndAndRestWithoutAHoleOrARun) {
	for (int seed = GetParam(); seed < GetParam() + 500; ++seed) {
		Game game(seed);
		Random hand(~seed);
		const TileGrid& grid = game.board.tiles();
		ASSERT_TRUE(restsWhole(grid)) << "game " << seed;
		for (int tries = 0; game.moves < game.settings.m_matchThreeMoves; ++tries) {
			// Skipped tries count too, so a board without a move fails here instead of looping for
			// ever.
			ASSERT_LT(tries, 100'000) << "game " << seed << " has no move";
			const BoardTile& tile = *hand.pick(grid.cells());
			// 0 to 3 are directions. 4 is a double click on a special tile; for a plain tile, way
			// % 4 makes it direction 0.
			const int way = hand.range(0, 5);
			const Cell neighbour = tile.cell + Direction::all[way % 4];
			if (!grid.holds(neighbour) ||
			    (!tile.isSpecial() && !MatchThreeMatchFinder::wouldMatch(grid, tile, neighbour)))
				continue;
			way == 4 && tile.isSpecial() ? game.board.ActivateTileFromDoubleClick(tile.cell)
			                             : game.board.SwapTile(tile.cell, neighbour);
			game.board.advance(s_anyCascade);
			ASSERT_TRUE(game.board.state() == MatchThreeBoard::BoardState::Free && restsWhole(grid))
			    << "game " << seed << ", move " << game.moves;
		}
	}
}
