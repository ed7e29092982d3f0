/*
 * Scores places on a sheet by how much of the drawn content they would hide, and picks the
 * cheapest. The constructor walks the draw order once, drops what is unseen, in the shade or too
 * large, and sorts the rest into words and figures as weighted areas in the sheet's coordinates.
 * beside() and atTheTop() then try fixed candidates against these lists, so later movement goes
 * unnoticed. The sheet is held by a plain pointer and must outlive this.
 */
#include "frame/tooltips/FreeGround.h"

#include "engine/base/SharedArea.h"
#include "engine/draw/Camera.h"
#include "engine/draw/DrawOrder.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/interface/Control.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/AreaOf.h"

namespace {
constexpr float margin = 6; // to the edge of the screen
constexpr float grave = 20; // how much worse it is to cover what is spoken of

// Things may stand in groups that have no size of their own.
const Object& sheetBelow(const Object& laid) {
	// Goes on up to the root, so the outermost ancestor with a rectangle wins, not the nearest.
	// Without one, the laid object is its own sheet.
	const Object* sheet = &laid;
	for (Ref<Object> above = laid.parent(); above; above = above->parent()) {
		if (above->hasRect()) sheet = above.get();
	}
	return *sheet;
}

// What lies behind the foremost window is in the shade, but for the currency bar where that window has it.
bool isInTheLight(const DrawOrder::Entry& entry) {
	const ScreenStack& screens = ScreenStack::instance();
	const Ref<Window> window = entry.graphic->object()->findAbove<Window>(), top = screens.top();
	// With no window open both are null, so things outside of windows count.
	if (window || !top) return window == top;
	return top->isBase() || (entry.layer >= SortingLayer::UI && screens.currencyBarHost() == top);
}

bool isSeen(const DrawOrder::Entry& entry) {
	constexpr float leastOpacity = 0.1f;
	const Graphic& graphic = *entry.graphic;
	// The two opacities multiply: 0.2 and 0.4 give 0.08, which no longer counts. Clipping is
	// tested at the centre alone, so a half-clipped graphic is in or out as a whole.
	return entry.opacity * graphic.alpha() >= leastOpacity && Camera::main()->shows(graphic.object()->layer()) &&
	       entry.isOpenAt(graphic.bounds().centre());
}

// Larger pictures are what others stand on, and so is the landscape.
float largestThatCounts(const DrawOrder::Entry& entry) {
	// Limits for the longer side. Zero leaves a thing out as soon as it has any extent.
	constexpr float largestPicture = 420, largestButton = 560, unlimited = 1e9f;
	if (dynamic_cast<const Label*>(entry.graphic)) return unlimited;
	if (entry.layer < SortingLayer::CatLayer1) return 0;
	if (dynamic_cast<const SpriteRenderer*>(entry.graphic)) return largestPicture;
	const auto* image = dynamic_cast<const Image*>(entry.graphic);
	if (!image || !image->sprite()) return 0;
	if (image->find<Control>()) return largestButton;
	return image->mode() == Image::Mode::Plain ? largestPicture : 0;
}

float weightOf(const Graphic& graphic) {
	constexpr float lettersOfATitle = 50, title = 4, button = 3;
	const auto* label = dynamic_cast<const Label*>(&graphic);
	if (label) return label->fontSize() >= lettersOfATitle ? title : 1;
	return graphic.find<Control>() ? button : 1;
}
} // namespace

FreeGround::FreeGround(const Object& laid, const Object* leftOut) : m_sheet(&sheetBelow(laid)) {
	DrawOrder order;
	order.collect();
	for (const DrawOrder::Entry& entry : order.entries()) {
		const Object& thing = *entry.graphic->object();
		const bool counts = !thing.isUnder(laid) && !(leftOut && thing.isUnder(*leftOut));
		if (!counts || !isSeen(entry) || !isInTheLight(entry)) continue;
		const auto* label = dynamic_cast<const Label*>(entry.graphic);
		// For a label only the words themselves count, so its empty room costs nothing.
		const Rect area = label ? areaOf(*label, *m_sheet) : areaOf(thing, entry.graphic->area(), *m_sheet);
		if (std::max(area.width, area.height) > largestThatCounts(entry)) continue;
		// The layer alone decides, so a label on one of the figures' layers goes with the figures.
		const bool isFigure = entry.layer >= SortingLayer::CatLayer1 && entry.layer < SortingLayer::UI;
		(isFigure ? m_figures : m_words).push_back({area, weightOf(*entry.graphic)});
	}
}

float FreeGround::hidden(const std::vector<Thing>& things, Rect area) {
	constexpr float atAll = 3000; // a word of which a little is gone is spoilt as well
	float sum = 0;
	for (const Thing& thing : things) {
		const float shared = sharedArea(area, thing.area);
		// At weight 1, a shared area of 100 costs 100 + 1000 = 1100. From 300 on the surcharge
		// stays at 3000, so 5000 costs 8000.
		if (shared > 0) sum += thing.weight * (shared + std::min(atAll, 10 * shared));
	}
	return sum;
}

float FreeGround::coveredWords(Rect area) const { return hidden(m_words, area); }
float FreeGround::coveredFigures(Rect area) const { return hidden(m_figures, area); }

Rect FreeGround::within(Rect area) const {
	const Rect all = m_sheet->rect();
	// The lower bound is applied last, so an area too large for the sheet keeps to its left or
	// lower edge. std::clamp would not allow bounds that have crossed.
	const auto clamped = [](float start, float low, float high) { return std::max(std::min(start, high), low); };
	area.x = clamped(area.x, all.x + margin, all.right() - margin - area.width);
	area.y = clamped(area.y, all.y + margin, all.top() - margin - area.height);
	return area;
}

// Tries seven shifts on each of four sides. A later side starts 800 worse than the one before it,
// and a shift of 0.7 adds 140. On a tie the earlier candidate stays.
Rect FreeGround::beside(Rect thing, Vec2 size) const {
	constexpr Vec2 below{0, -1}, above{0, 1}, right{1, 0}, left{-1, 0};
	constexpr float lessUsual = 800, gap = 4;
	Rect best;
	float least = std::numeric_limits<float>::max(), unusual = 0;
	for (const Vec2 side : {below, above, right, left}) {
		// Half the summed sizes is the distance between centres at which the two touch. For 100 x
		// 40 and 200 x 60 that is (150, 50): below, the centre lies 54 lower with the gap, and a
		// shift of 0.2 moves it 30 aside.
		const Vec2 both = (thing.size() + size) / 2, across{std::abs(side.y), std::abs(side.x)};
		for (const float shift : {0.f, 0.2f, -0.2f, 0.4f, -0.4f, 0.7f, -0.7f}) {
			const Vec2 inLine = shift * across * both;
			const Rect place = within(Rect::around(thing.centre() + side * (both + Vec2{gap, gap}) + inLine, size));
			// within() can push a place back over the thing at the edge of the screen, hence the
			// heavy price for sharing its area.
			const float drawback =
			    unusual + std::abs(shift) * lessUsual / 4 + covered(place) + grave * sharedArea(place, thing);
			if (drawback >= least) continue;
			least = drawback;
			best = place;
		}
		unusual += lessUsual;
	}
	return best;
}

Rect FreeGround::atTheTop(Vec2 size) const {
	constexpr float step = 40, priceOfWidth = 2, priceOfDepth = 30, deepest = 280;
	const Rect all = m_sheet->rect();
	const float widest = (all.width - size.x) / 2;
	Rect best;
	float least = std::numeric_limits<float>::max();
	for (float depth = 0; depth <= deepest; depth += step) {
		// Going 40 aside costs 80 and going 40 deeper costs 1200, so the whole width is worth
		// trying before the next row. The steps start at the left end and meet the exact centre
		// only where widest is a multiple of 40.
		for (float aside = -widest; aside <= widest; aside += step) {
			const Vec2 centre{all.centre().x + aside, all.top() - margin - depth - size.y / 2};
			const Rect place = within(Rect::around(centre, size));
			const float drawback = covered(place) + priceOfWidth * std::abs(aside) + priceOfDepth * depth;
			if (drawback >= least) continue;
			least = drawback;
			best = place;
		}
	}
	return best;
}
