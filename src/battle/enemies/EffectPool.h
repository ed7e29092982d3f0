#pragma once

#include "engine/scene/Object.h"

// A few copies of something that is shown often and briefly, used in turn. Each is shown anew when its turn comes, so
// that its animation and its particles begin again.
class EffectPool : public Component {
public:
	// Somewhere in the pool's room, around its object or aside from it.
	Ref<Object> next(Vec2 aside = {});

protected:
	Vec2 m_room;

private:
	Ref<Object> m_effect; // the template
	int m_size = 6;

	int m_next = 0;

	FIELDS(EffectPool, m_effect, m_size, m_room)
};
