#pragma once

#include "engine/draw/Batcher.h"
#include "engine/draw/DrawOrder.h"

class Camera;
class Screen;

// Draws the world as its cameras see it. What would look like the last picture isn't painted.
class Renderer {
public:
	explicit Renderer(Screen& screen) : m_screen(screen) {}

	void draw();
	Batcher& batcher() { return m_batcher; }

private:
	bool staysAsItWas(int missingSprites);
	void draw(Camera& camera);
	void draw(const DrawOrder::Entry& entry);
	void makeMask(SortingLayer layer);

	Screen& m_screen;
	Batcher m_batcher;
	DrawOrder m_order;
	std::vector<const SpriteMask*> m_mask; // what the batcher's mask was made of
	bool m_hasMask = false;
	int m_framesHeld = 0; // in which the picture stayed as it was
};
