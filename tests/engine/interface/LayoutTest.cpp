/*
 * Checks the places and sizes that columns, rows and grids give to their children. Cases build a
 * small tree of boxes, set the layouts up through their fields and then simply read a place,
 * without running a frame, so the layout has to be worked out by the time it is read. Sizes run
 * both ways: widths are handed down from the parent, and heights follow from the content and go
 * back up.
 */
#include "engine/interface/LayoutGroup.h"
#include "engine/scene/World.h"
#include "tests/SetFields.h"

#include <gtest/gtest.h>

namespace {
// Wraps like a text: the narrower, the higher.
class Wrapping : public Component, public Content {
public:
	// The height divides by the present width, so the width has to be settled before the height is
	// asked for.
	float wantedSize(Axis axis) override { return axis == &Vec2::x ? 1000 : 40000 / object()->size().x; }
	float m_unused = 0;

	FIELDS(Wrapping, m_unused)
};
LISTED(Wrapping)

class Layout : public testing::Test {
protected:
	void SetUp() override { World::clear(); }
	void TearDown() override { World::clear(); }

	static Ref<Object> box(const char* name, Vec2 size, Ref<Object> parent = {}) {
		const auto object = Object::make(name, parent);
		object->addRect();
		object->setSize(size);
		return object;
	}
	// From the parent's upper left corner.
	static Rect placed(const Ref<Object>& object) {
		const Rect outer = object->parent()->rect(), own = object->rect();
		const Vec2 at = object->localPosition().xy();
		// Turns y around, as it goes up in the scene and down here. With centred pivots, Second
		// stands 65 above the middle of a list 300 high and is 60 high itself: 150 - 65 - 30 = 55.
		return {at.x + own.x - outer.x, outer.top() - at.y - own.top(), own.width, own.height};
	}
};
} // namespace

TEST_F(Layout, IsReadyWheneverAPlaceIsRead) {
	const auto list = box("List", {200, 300});
	setFields(*list->add<ColumnLayout>(), R"({"m_margins": 10, "m_spacing": 5, "m_fillsWidth": true})");
	const auto first = box("First", {50, 40}, list), second = box("Second", {50, 60}, list);
	// Margin 10, height 40 and spacing 5 give 55, and the width is 200 less both margins.
	EXPECT_EQ(placed(second), (Rect{10, 55, 180, 60}));
	first->setActive(false);
	EXPECT_EQ(placed(second), (Rect{10, 10, 180, 60}));
	const auto third = copy(second, list);
	third->setFirstSibling();
	list->setWidth(100);
	// The copy is 60 high and comes first: 10 + 60 + 5 = 75.
	EXPECT_EQ(placed(second), (Rect{10, 75, 80, 60}));
	list->find<ColumnLayout>()->setEnabled(false);
	second->setAnchoredPosition({});
	// Would move Second if the column were still at work.
	third->setActive(false);
	EXPECT_EQ(second->anchoredPosition(), Vec2());
}

TEST_F(Layout, HeightsFollowFromWidths) {
	const auto page = box("Page", {400, 0});
	setFields(*page->add<ColumnLayout>(), R"({"m_fillsWidth": true})");
	page->add<FitToContent>();
	const auto row = box("Row", {0, 10}, page), text = box("Text", {0, 0}, row), icon = box("Icon", {100, 50}, row);
	row->add<RowLayout>();
	row->add<FitToContent>();
	text->add<Wrapping>();
	text->add<FitToContent>();
	setFields(*text->add<LayoutItem>(), R"({"m_growth": [1, 0]})");
	// The icon keeps its 100 of the row's 400, which leaves 300 for the text, less than the 1000
	// it wants.
	EXPECT_EQ(placed(text).size(), Vec2(300, 40000 / 300.0f));
	EXPECT_EQ(page->size().y, 40000 / 300.0f);
	icon->setWidth(200);
	EXPECT_EQ(page->size().y, 200);
}

TEST_F(Layout, GridsBreakTheirRows) {
	const auto grid = box("Grid", {330, 0});
	setFields(*grid->add<GridLayout>(), R"({"m_cell": [100, 80], "m_spacing": [10, 20], "m_align": [0, 1]})");
	grid->add<FitToContent>();
	for (int i = 0; i < 5; ++i) box("Cell", {}, grid);
	EXPECT_EQ(grid->size(), Vec2(330, 180));
	// Three cells and two gaps take 320 of the 330, so the fifth cell is the second in the second
	// row: 100 + 10 across, 80 + 20 down.
	EXPECT_EQ(placed(grid->child(4)), (Rect{110, 100, 100, 80}));
	grid->setWidth(200);
	// Two columns would need 210, so all five cells stand in one: 5 * 80 + 4 * 20 = 480.
	EXPECT_EQ(grid->size().y, 480);

	setFields(*grid->find<GridLayout>(), R"({"m_columns": 4, "m_isEven": true})");
	setFields(*grid->find<FitToContent>(), R"({"m_width": true})");
	grid->rearrange();
	EXPECT_EQ(grid->size(), Vec2(320, 180)) << "three and two, not four and one";
}
