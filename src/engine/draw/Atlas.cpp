/*
 * Packs pictures into array textures and hands out spots that tell where they lie. A small picture
 * goes through `addShared` onto a page with room, a larger one through `addAlone` onto a sheet of
 * its own. A page gets a new number whenever it is emptied, by which `use` recognises spots whose
 * picture is gone, and it carries the frame in which it was last seen, by which the oldest is
 * chosen to make room. `startFrame` has to advance the frame count, or no page grows old enough to
 * give way.
 */
#include "engine/draw/Atlas.h"

#include "engine/scene/Scenes.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <climits>
#include <span>

namespace {
constexpr int pageSize = 2048, layersPerSheet = 2;
// Every picture is surrounded by copies of its edge pixels, so that nothing of its neighbours shows at its edges.
constexpr int margin = 1;
// Larger pictures get a sheet of their own.
constexpr int largestShared = 900;
// Above this, what wasn't seen lately makes room.
constexpr int mostSharedSheets = 6;
// About 50 million pixels, which take 192 MiB at four bytes each.
constexpr std::int64_t mostLargePixels = 48 << 20;
constexpr int framesUntilSteady = 10;

std::uint32_t s_lastPage = 0;

std::span<Pixel> pixelsOf(Picture& picture) {
	return {picture.pixels(), static_cast<std::size_t>(picture.width()) * picture.height()};
}

// The graphics card blends and filters colours that are multiplied by their opacity.
void multiplyByOpacity(Picture& picture) {
	for (Pixel& pixel : pixelsOf(picture)) {
		// Adding 127 rounds to the nearest value: 255 at an opacity of 128 gives 32767 / 255 =
		// 128.
		const auto part = [&](int value) { return static_cast<std::uint8_t>((value * pixel.a + 127) / 255); };
		if (pixel.a != 255) pixel = {part(pixel.r), part(pixel.g), part(pixel.b), pixel.a};
	}
}

Picture withMargin(const Picture& picture) {
	Picture wider(picture.width() + 2 * margin, picture.height() + 2 * margin);
	for (int y = 0; y < wider.height(); ++y) {
		const Pixel* const from = &picture.at(0, std::clamp(y - margin, 0, picture.height() - 1));
		Pixel* const row = &wider.at(0, y);
		std::copy_n(from, picture.width(), row + margin);
		std::fill_n(row, margin, row[margin]);
		std::fill_n(row + wider.width() - margin, margin, row[wider.width() - margin - 1]);
	}
	return wider;
}

// Puts a picture onto a layer of the bound texture.
void upload(const Picture& picture, int atX, int atY, int layer) {
	glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, atX, atY, layer, picture.width(), picture.height(), 1, GL_RGBA,
	                GL_UNSIGNED_BYTE, picture.pixels());
}
} // namespace

Atlas::Atlas() { Scenes::OnLoaded.add(this, &Atlas::reserve); }

Atlas::~Atlas() {
	for (const Sheet& sheet : m_sheets) glDeleteTextures(1, &sheet.texture);
}

void Atlas::startFrame(float pixelsPerCanvasUnit) {
	++m_frame;
	m_newPixels = 0;
	// A changed value starts the count again at 0, so a new size is taken over after ten more
	// frames with the same value. The first frame's value counts at once, as `m_detail` is still
	// 0.
	m_steadyFrames = pixelsPerCanvasUnit == m_nextDetail ? m_steadyFrames + 1 : 0;
	m_nextDetail = pixelsPerCanvasUnit;
	if (m_detail == 0 || m_steadyFrames == framesUntilSteady) m_detail = pixelsPerCanvasUnit;
}

bool Atlas::use(const Spot& spot) {
	// A spot may outlive its sheet: a deleted sheet has no pages, and one made in its place has
	// pages with new numbers. The bounds have to be checked before the numbers can be compared.
	if (spot.page == 0 || spot.sheet >= m_sheets.size()) return false;
	Sheet& sheet = m_sheets[spot.sheet];
	if (spot.layer >= sheet.pages.size() || sheet.pages[spot.layer].id != spot.page) return false;
	sheet.pages[spot.layer].seen = m_frame;
	return true;
}

const Spot& Atlas::white() {
	if (!use(m_white)) {
		m_white = add(Picture(4, 4, {255, 255, 255, 255}));
		// The area shrinks to a point in the picture's middle, so every corner reads the same
		// white, whichever part of the area it asks for.
		m_white.area = {m_white.area.x + m_white.area.width / 2, m_white.area.y + m_white.area.height / 2, 0, 0};
	}
	return m_white;
}

Spot Atlas::add(Picture picture) {
	if (picture.empty()) return {};
	constexpr int leastPixels = 2'000; // a small one takes as long as one of this size
	m_newPixels += std::max(picture.width() * picture.height(), leastPixels);
	const bool isOpaque = std::ranges::all_of(pixelsOf(picture), [](Pixel pixel) { return pixel.a == 255; });
	if (!isOpaque) multiplyByOpacity(picture);
	const bool shared = std::max(picture.width(), picture.height()) <= largestShared;
	Spot spot = shared ? addShared(picture) : addAlone(picture);
	spot.isOpaque = isOpaque;
	return spot;
}

Spot Atlas::addShared(const Picture& picture) {
	const int width = picture.width() + 2 * margin, height = picture.height() + 2 * margin;
	int x = 0, y = 0, shared = 0;
	std::size_t sheet = 0, layer = 0;
	Page* oldest = nullptr;
	const auto findRoom = [&] {
		for (sheet = 0; sheet < m_sheets.size(); ++sheet) {
			if (!m_sheets[sheet].shared) continue;
			++shared;
			for (layer = 0; layer < m_sheets[sheet].pages.size(); ++layer) {
				Page& page = m_sheets[sheet].pages[layer];
				if (place(page, width, height, x, y)) return true;
				if (!oldest || page.seen < oldest->seen) oldest = &page;
			}
		}
		return false;
	};
	if (!findRoom()) {
		// A page seen in this frame or the last is not emptied, since it may still be drawn from;
		// another sheet is added instead, even beyond the limit. In frame 10, a page last seen in
		// 8 may go, while one seen in 9 stays.
		if (shared >= mostSharedSheets && oldest->seen + 1 < m_frame) {
			empty(*oldest);
		} else {
			addSharedSheet();
		}
		// This finds room, since an empty page measures 2048 each way and the largest shared
		// picture needs 902 with its margins. It also sets `sheet` and `layer`, which the failed
		// search left past the end.
		findRoom();
	}

	m_sheets[sheet].pages[layer].seen = m_frame;
	glBindTexture(GL_TEXTURE_2D_ARRAY, m_sheets[sheet].texture);
	upload(withMargin(picture), x, y, static_cast<int>(layer));
	constexpr float part = 1.0f / pageSize;
	return {m_sheets[sheet].pages[layer].id, static_cast<std::uint16_t>(sheet), static_cast<std::uint16_t>(layer),
	        Rect{(x + margin) * part, (y + margin) * part, picture.width() * part, picture.height() * part}};
}

Spot Atlas::addAlone(const Picture& picture) {
	makeRoomForLarge(static_cast<std::int64_t>(picture.width()) * picture.height());
	const std::size_t sheet = addSheet(picture.width(), picture.height(), 1);
	m_sheets[sheet].pages[0].seen = m_frame;
	upload(picture, 0, 0, 0);
	return {m_sheets[sheet].pages[0].id, static_cast<std::uint16_t>(sheet), 0, Rect{0, 0, 1, 1}};
}

// Leaves the new sheet's texture bound.
std::size_t Atlas::addSheet(int width, int height, int layers) {
	// Spots hold a sheet's index, so a deleted sheet stays in the list with texture 0 until its
	// place is filled again here.
	const auto unused = std::ranges::find(m_sheets, 0u, &Sheet::texture);
	Sheet& sheet = unused != m_sheets.end() ? *unused : m_sheets.emplace_back();
	sheet = {0, width, height, false, std::vector<Page>(layers)};
	for (Page& page : sheet.pages) empty(page);
	glGenTextures(1, &sheet.texture);
	glBindTexture(GL_TEXTURE_2D_ARRAY, sheet.texture);
	glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, GL_RGBA8, width, height, layers);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
	return &sheet - m_sheets.data();
}

void Atlas::makeRoomForLarge(std::int64_t area) {
	while (true) {
		Sheet* oldest = nullptr;
		std::int64_t sum = area;
		for (Sheet& sheet : m_sheets) {
			if (sheet.shared || !sheet.texture) continue;
			sum += static_cast<std::int64_t>(sheet.width) * sheet.height;
			if (!oldest || sheet.pages[0].seen < oldest->pages[0].seen) oldest = &sheet;
		}
		// Ends when the new picture fits, or when even the oldest one was seen in this frame or
		// the last. The limit is then exceeded rather than a picture lost that is in use.
		if (sum <= mostLargePixels || !oldest || oldest->pages[0].seen + 1 >= m_frame) return;
		glDeleteTextures(1, &oldest->texture);
		*oldest = {};
	}
}

// Some machines take a tenth of a second for a new sheet, which a change of scenes hides. Two are ready before the
// player opens many windows.
void Atlas::reserve() {
	int shared = 0, unused = 0;
	for (const Sheet& sheet : m_sheets) {
		if (!sheet.shared) continue;
		++shared;
		// Frames count from 1, so a page seen in frame 0 has had nothing put on it since it was
		// emptied.
		unused += static_cast<int>(std::ranges::count(sheet.pages, 0u, &Page::seen));
	}
	const bool isStarted = shared > 0; // the first picture comes sooner without it
	if (isStarted && unused < 2 * layersPerSheet && shared < mostSharedSheets) addSharedSheet();
}

void Atlas::addSharedSheet() { m_sheets[addSheet(pageSize, pageSize, layersPerSheet)].shared = true; }

// The new number makes `use` refuse the spots given out for the page before. The outline starts as
// a single step at height 0 over the whole width.
void Atlas::empty(Page& page) { page = {++s_lastPage, 0, {{0, 0, pageSize}}}; }

// Finds the lowest place on the outline where the area fits, and raises the outline over it.
bool Atlas::place(Page& page, int width, int height, int& x, int& y) {
	auto& steps = page.steps;
	std::size_t best = steps.size();
	int bestTop = INT_MAX;
	// The steps lie side by side over the whole width of the page, so the inner loop finds enough
	// of them as long as the area ends within the page. The area rests on the highest step under
	// it, and of equally low places the leftmost wins.
	for (std::size_t i = 0; i < steps.size() && steps[i].x + width <= pageSize; ++i) {
		int floor = 0, covered = 0;
		for (std::size_t j = i; covered < width; ++j) {
			floor = std::max(floor, steps[j].y);
			covered += steps[j].width;
		}
		if (floor + height <= pageSize && floor + height < bestTop) {
			best = i;
			bestTop = floor + height;
		}
	}
	if (best == steps.size()) return false;

	x = steps[best].x;
	y = bestTop - height;
	// With steps {0, 100, 50} and {50, 20, 1998}, an area of 60 by 30 would reach up to 130 at x =
	// 0, but only to 50 at x = 50. So {50, 50, 60} goes in, and the step after it shrinks to {110,
	// 20, 1938}. Gaps below the new step stay unused until the page is emptied.
	steps.insert(steps.begin() + best, Step{x, bestTop, width});
	const int end = x + width;
	for (std::size_t i = best + 1; i < steps.size() && steps[i].x < end;) {
		const int hidden = std::min(end - steps[i].x, steps[i].width);
		steps[i].x += hidden;
		steps[i].width -= hidden;
		if (steps[i].width == 0) {
			steps.erase(steps.begin() + i);
		} else {
			++i;
		}
	}
	return true;
}
