#include "frame/widgets/CoversParent.h"

#include "engine/interface/Image.h"

LISTED(CoversParent)

namespace {
// How much larger a picture must be along one side to reach both ends of the room from its steady point.
float enlargement(float room, float picture, float steady) {
	const float place = (steady - 0.5f) * picture;
	return std::max((room / 2 + place) / (steady * picture), (room / 2 - place) / ((1 - steady) * picture));
}
} // namespace

void CoversParent::cover() {
	const Ref<Image> image = find<Image>();
	if (!image || !image->sprite()) return;
	const Vec2 room = object()->parent()->size();
	const Vec2 picture = image->sprite()->size();
	const float scale =
	    std::max(enlargement(room.x, picture.x, m_steady.x), enlargement(room.y, picture.y, m_steady.y));
	const Vec2 size = picture * scale;
	if (object()->size() == size && object()->pivot() == m_steady) return;
	object()->setAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
	object()->setPivot(m_steady);
	object()->setAnchoredPosition({(m_steady.x - 0.5f) * picture.x, (m_steady.y - 0.5f) * picture.y});
	object()->setSize(size);
}
