/*
 * Checks the progress bar with its rows of normal and premium marks, on a copy of the real
 * template. SetMarksAndObjects builds the rows, and the update calls then set the fill, the text
 * and which marks are grey. Children are looked up by name, so renaming them in the template
 * breaks these tests.
 */
#include "frame/bars/EventProgressMark.h"
#include "frame/bars/MarkedProgressBar.h"

#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "tests/GameTest.h"

namespace {
class ProgressBarTest : public GameTest {
protected:
	void SetUp() override {
		GameTest::SetUp();
		m_bar = copy(Assets::find<Template>("EventProgressBar")->object()->find<MarkedProgressBar>());
	}
	void TearDown() override { World::clear(); }

	std::string text() { return m_bar->object()->find("Text")->find<Label>()->text(); }
	float filled() { return m_bar->find<Slider>()->share(); }
	static Ref<Image> icon(const Ref<ProgressMark>& mark) { return mark->object()->find("Icon")->find<Image>(); }
	// A mark counts as grey as soon as its icon has any material, so a reached mark must have
	// none.
	static bool isGrey(const Ref<ProgressMark>& mark) { return bool(icon(mark)->material()); }

	Ref<MarkedProgressBar> m_bar;
};

TEST_F(ProgressBarTest, SaysHowFarItIs) {
	const struct {
		float current, max, filled;
		// The fill stays within 0 and 1 while the text shows the true numbers. Halves go to the
		// even neighbour, 2.5 to 2 and 3.5 to 4, but the maximum keeps its fraction. A maximum of
		// 0 gives an empty bar instead of a division by zero.
		const char* text;
	} cases[] = {{12, 10, 1, "12/10"},      {-1, 10, 0, "-1/10"},     {2.5f, 10, 0.25f, "2/10"},
	             {3.5f, 10, 0.35f, "4/10"}, {1, 2.5f, 0.4f, "1/2.5"}, {3, 0, 0, "3/0"}};
	for (const auto& [current, max, share, expected] : cases) {
		m_bar->UpdateBar(current, max, false);
		EXPECT_FLOAT_EQ(filled(), share) << expected;
		EXPECT_EQ(text(), expected);
	}
	m_bar->UpdateBar(0.5f, "");
	EXPECT_EQ(text(), "3/0") << "an empty text leaves the old one";
}

TEST_F(ProgressBarTest, MarksStandWhereTheirRewardsWait) {
	int previews = 0;
	m_bar->SetMarksAndObjects({{0.25f, {}, "x1"}, {0.5f, {}, "x2", [&] { ++previews; }}, {1, {}, "x5"}}, {{0.5f}, {1}});
	const auto marks = m_bar->progressMarks();
	const float width = marks[0]->object()->parent()->size().x;
	// The marks stand at 0.25 and 0.5, so a quarter of the row lies between them.
	EXPECT_FLOAT_EQ(marks[1]->object()->localPosition().x - marks[0]->object()->localPosition().x, width / 4);
	EXPECT_GT(icon(marks[2])->object()->size().x, icon(marks[1])->object()->size().x) << "the last one is larger";
	EXPECT_FALSE(marks[2]->object()->find("Line")->active());

	// Only the second mark has an action; pressing the others must do nothing.
	for (const auto& mark : marks) icon(mark)->find<Button>()->press();
	EXPECT_EQ(previews, 1);

	// 5 of 10 is exactly 0.5, which already reaches the mark there but not the one at 1.
	m_bar->UpdateBar(5, 10, false);
	m_bar->UpdatePremiumMarkers(5, 10, false);
	EXPECT_FALSE(isGrey(marks[1]));
	EXPECT_TRUE(isGrey(marks[2]));
	EXPECT_TRUE(isGrey(m_bar->premiumProgressMarks()[1]));
	m_bar->UpdatePremiumMarkers(5, 10, true);
	EXPECT_FALSE(isGrey(m_bar->premiumProgressMarks()[1])) << "bought";

	marks[0]->SetClaimed(true);
	EXPECT_FALSE(marks[0]->object()->find("Text")->active());
	marks[0]->SetClaimed(false);
	EXPECT_TRUE(marks[0]->object()->find("Text")->active());

	// The row is fetched now because the old marks are replaced by the next call.
	const Ref<Object> row = marks[0]->object()->parent();
	m_bar->SetMarksAndObjects({{1}}, {});
	EXPECT_EQ(row->childCount(), 1u) << "nothing of the old rows is left";
}
} // namespace
