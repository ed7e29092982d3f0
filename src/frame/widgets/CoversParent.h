#pragma once

#include "engine/scene/Object.h"

class Image;

// Lets the picture beside it cover its whole parent in a window of any shape, without being stretched. One point of
// the picture keeps its place, such as the horizon that others stand before; what is too much lies outside.
class CoversParent : public Component {
public:
	bool needsRect() const override { return true; }

private:
	void enabled() override { cover(); }
	void lateUpdate() override { cover(); }
	void cover();

	Vec2 m_steady{0.5f, 0.5f}; // as shares of the picture

	FIELDS(CoversParent, m_steady)
};
