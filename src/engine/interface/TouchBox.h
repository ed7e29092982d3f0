#pragma once

#include "engine/scene/Component.h"

#include <vector>

// An area around a thing of the world that the pointer can find. It answers through a PointerTarget on the same
// object or above, where no part of the interface lies in front.
class TouchBox : public Component {
public:
	void setSize(Vec2 size) { m_size = size; }
	bool contains(Vec2 worldPoint) const;

	// All on the render layers of the mask that hold a point of the world, front to back.
	static std::vector<Ref<TouchBox>> allAt(Vec2 worldPoint, int layerMask = -1);
	// The foremost one, or none.
	static Ref<TouchBox> at(Vec2 worldPoint, int layerMask = -1);

private:
	void enabled() override;
	void disabled() override;

	Vec2 m_size{1, 1};
	Vec2 m_offset;

	FIELDS(TouchBox, m_size, m_offset)
};
