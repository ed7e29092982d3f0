#include "engine/draw/Painter.h"

#include "engine/base/Workers.h"
#include "engine/draw/Sprite.h"

#include <algorithm>

namespace {
struct Small {
	Ref<Sprite> sprite;
	float scale;
	std::optional<Picture> picture; // until it is fetched
};
struct Large {
	Ref<Sprite> sprite;
	float scale;
	Drawing drawing;              // until it is begun
	std::future<Picture> picture; // from then on
};
std::vector<Small> s_missing, s_painted;
std::vector<Large> s_large;
bool s_waits = false;

template<class Works> auto find(Works& works, const Sprite& sprite, float scale) {
	return std::ranges::find_if(
	    works, [&](const auto& work) { return work.sprite.get() == &sprite && work.scale == scale; });
}

std::optional<Picture> paintSmall(Sprite& sprite, const Drawing& drawing, float scale) {
	if (s_waits) return drawing.picture(scale);
	const auto painted = find(s_painted, sprite, scale);
	if (painted != s_painted.end() && painted->picture) return std::exchange(painted->picture, std::nullopt);
	if (find(s_missing, sprite, scale) == s_missing.end()) s_missing.push_back({sprite, scale, std::nullopt});
	return std::nullopt;
}

std::optional<Picture> paintLarge(Sprite& sprite, const Drawing& drawing, float scale) {
	const auto work = find(s_large, sprite, scale);
	if (work == s_large.end()) {
		if (s_waits) return drawing.picture(scale);
		std::erase_if(s_large, [](const Large& work) { return !work.sprite; });
		s_large.push_back({sprite, scale, drawing, {}});
		return std::nullopt;
	}
	if (!work->picture.valid()) return std::nullopt; // asked for twice in this frame
	if (!s_waits && work->picture.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return std::nullopt;
	Picture picture = work->picture.get();
	s_large.erase(work);
	return picture;
}
} // namespace

// They take a fraction of a frame.
bool Painter::isSmall(const Drawing& drawing, float scale) {
	constexpr float mostPixels = 10'000;
	return drawing.size().x * scale * drawing.size().y * scale < mostPixels;
}

std::optional<Picture> Painter::paint(Sprite& sprite, const Drawing& drawing, float scale) {
	return isSmall(drawing, scale) ? paintSmall(sprite, drawing, scale) : paintLarge(sprite, drawing, scale);
}

bool Painter::paintMissing() {
	s_painted = std::exchange(s_missing, {});
	std::erase_if(s_painted, [](const Small& work) { return !work.sprite; });
	Workers::share(static_cast<int>(s_painted.size()), [](int place) {
		Small& work = s_painted[place];
		work.picture = work.sprite->draw(work.scale);
	});
	// Now that no frame waits for the threads, they can begin with large ones.
	for (Large& work : s_large) {
		if (work.picture.valid()) continue;
		work.picture = Workers::start(
		    [drawing = std::move(work.drawing), scale = work.scale] { return drawing.picture(scale); });
	}
	return !s_painted.empty();
}

void Painter::setWaits(bool waits) { s_waits = waits; }
