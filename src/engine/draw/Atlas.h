#pragma once

#include "engine/draw/Picture.h"

#include <cstdint>
#include <vector>

// Where a picture lies on the graphics card. Spots on one sheet can be drawn in one call.
struct Spot {
	std::uint32_t page = 0; // 0: nowhere
	std::uint16_t sheet = 0, layer = 0;
	Rect area; // in parts of the sheet, its upper edge at y
};

// The pictures on the graphics card, packed onto shared sheets. Pages that nothing was drawn from for a while
// are used again when room is short, so owners ask with `use` before they draw.
class Atlas {
public:
	Atlas();
	~Atlas();
	Atlas(const Atlas&) = delete;
	Atlas& operator=(const Atlas&) = delete;

	Spot add(const Picture& picture);
	// Marks the spot as seen in this frame; false when its picture is gone and has to be added again.
	bool use(const Spot& spot);
	void startFrame() { ++m_frame; }

	// One white pixel, for plain areas.
	Spot white();
	unsigned texture(int sheet) const { return m_sheets[sheet].texture; }

private:
	struct Page {
		std::uint32_t id = 0;
		std::uint64_t seen = 0;
		int x = 0, y = 0, rowHeight = 0;
	};
	struct Sheet {
		unsigned texture = 0;
		int width = 0, height = 0;
		std::vector<Page> pages;
	};

	std::vector<Sheet> m_sheets;
	std::uint64_t m_frame = 1;
	Spot m_white;
};
