#include "engine/draw/Sprite.h"

#include "engine/base/Log.h"
#include "engine/draw/Painter.h"

#include <tuple>

namespace {
// Drawings are made at a few sizes only, so that one that grows or shrinks isn't drawn anew in each frame: twice
// for each doubling, or once when that takes long. The steps start from the size at which a canvas shows them.
float sharpScale(float canvasScale, float shownScale, Vec2 size) {
	constexpr float largest = 4096, smallest = 1 / 64.0f, large = 500'000;
	constexpr float unseenStretch = 0.25f; // in doublings
	const float steps = size.x * size.y * canvasScale * canvasScale > large ? 1 : 2;
	const float doublings = std::log2(std::max(shownScale / canvasScale, smallest)) - unseenStretch;
	return std::min(canvasScale * std::exp2(std::ceil(doublings * steps) / steps), largest / std::max(size.x, size.y));
}

bool isOpaqueWithin(const Picture& picture, Insets border, float scale) {
	const auto pixels = [scale](float units) { return static_cast<int>(std::floor(units * scale)); };
	const int right = picture.width() - pixels(border.right), bottom = picture.height() - pixels(border.bottom);
	for (int y = pixels(border.top); y < bottom; ++y)
		for (int x = pixels(border.left); x < right; ++x)
			if (picture.at(x, y).a < 255) return false;
	return true;
}
} // namespace

Sprite::Sprite(std::string svg) : m_drawing(std::move(svg)), m_size(m_drawing.size()) {}

Sprite::Sprite(Picture picture)
    : m_picture(std::move(picture)), m_size{static_cast<float>(m_picture.width()),
                                            static_cast<float>(m_picture.height())} {}

Rect Sprite::bounds() const {
	const Vec2 size = m_size / unitsPerWorldUnit;
	return {-size.x * m_pivot.x, -size.y * m_pivot.y, size.x, size.y};
}

Spot Sprite::spot(Atlas& atlas, float pixelsPerUnit) {
	if (m_damaged) return {};
	if (m_detail != atlas.detail()) m_copies.clear();
	m_detail = atlas.detail();
	const float scale = sharpScale(m_detail, pixelsPerUnit, m_size);
	auto copy = std::ranges::find(m_copies, scale, &Copy::scale);
	if (copy == m_copies.end()) copy = m_copies.insert(copy, {scale, {}});
	if (atlas.use(copy->spot)) return copy->spot;

	std::optional<Picture> picture = m_drawing.empty() ? draw(scale) : Painter::paint(*this, m_drawing, scale);
	if (!picture && Painter::isSmall(m_drawing, scale)) return {}; // it comes before the frame is done
	if (!picture) {
		// Until it is there, the sharpest copy at another size stands in, or else a coarse one.
		Spot standIn;
		float sharpest = 0;
		for (const Copy& other : m_copies) {
			if (other.scale > sharpest && atlas.use(other.spot))
				std::tie(standIn, sharpest) = std::tie(other.spot, other.scale);
		}
		return sharpest > 0 ? standIn : spot(atlas, pixelsPerUnit / 4);
	}
	const bool isCentreOpaque = isOpaqueWithin(*picture, m_border, scale);
	copy->spot = atlas.add(std::move(*picture));
	copy->spot.isCentreOpaque = isCentreOpaque;
	m_damaged = copy->spot.page == 0;
	if (m_damaged) Log::warning("Can't draw the sprite ", name(), ": it is damaged or empty");
	return copy->spot;
}

Picture Sprite::draw(float scale) const {
	if (m_picture.empty()) return m_drawing.picture(scale);
	Picture picture = m_picture;
	for (; scale <= 0.5f && picture.width() > 1 && picture.height() > 1; scale *= 2) picture = picture.halved();
	return picture;
}
