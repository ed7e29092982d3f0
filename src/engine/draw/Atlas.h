#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "engine/draw/Picture.h"

#include <cstdint>
#include <vector>

// Where a picture lies on the graphics card. Everything on one sheet can be drawn in one call.
struct Spot {
	std::uint32_t page = 0; // 0: nowhere
	std::uint16_t sheet = 0, layer = 0;
	Rect area;                   // in parts of the page, its upper edge at y
	bool isOpaque = false;       // nothing shows through it
	bool isCentreOpaque = false; // nor through what lies between its sprite's borders
};

// The pictures on the graphics card, packed onto shared pages. When room is short, the page that was seen least
// recently is used again, so whoever keeps a spot asks with `use` before drawing from it.
class Atlas : public Referent {
public:
	Atlas();
	~Atlas();
	Atlas(const Atlas&) = delete;
	Atlas& operator=(const Atlas&) = delete;

	Spot add(Picture picture);
	// Marks the spot as seen in this frame. False when its picture is gone and has to be added again.
	bool use(const Spot& spot);
	// The size of a canvas's unit in pixels, for which drawings are made. While the player drags the window's
	// edge, it stays as it was.
	float detail() const { return m_detail; }
	void startFrame(float pixelsPerCanvasUnit);
	// How many pixels came in this frame, as a measure of the time that they took.
	int newPixels() const { return m_newPixels; }

	// An opaque white area.
	const Spot& white();
	unsigned texture(int sheet) const { return m_sheets[sheet].texture; }

private:
	struct Step {
		int x, y, width;
	};
	// One layer of a sheet. The steps are the upper outline of what is packed so far.
	struct Page {
		std::uint32_t id = 0;
		std::uint64_t seen = 0;
		std::vector<Step> steps;
	};
	struct Sheet {
		unsigned texture = 0;
		int width = 0, height = 0;
		bool shared = false;
		std::vector<Page> pages;
	};

	Spot addShared(const Picture& picture);
	Spot addAlone(const Picture& picture);
	std::size_t addSheet(int width, int height, int layers);
	void addSharedSheet();
	void makeRoomForLarge(std::int64_t area);
	void reserve();
	void empty(Page& page);
	static bool place(Page& page, int width, int height, int& x, int& y);

	std::vector<Sheet> m_sheets;
	std::uint64_t m_frame = 1;
	float m_detail = 0, m_nextDetail = 0;
	int m_steadyFrames = 0;
	int m_newPixels = 0;
	Spot m_white;
};
