#include "engine/draw/Painter.h"

#include "engine/base/Workers.h"
#include "engine/draw/Sprite.h"

#include <algorithm>

namespace {
struct Work {
	Ref<Sprite> sprite;
	float scale;
	bool isSmall;
	Drawing drawing;              // until it is begun
	std::future<Picture> picture; // from then on
	int framesUnasked = 0;

	bool isBegun() const { return picture.valid(); }
	bool isDone() const { return isBegun() && picture.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }
};
std::vector<Work> s_works;
bool s_waits = false;
} // namespace

// They take a fraction of a frame.
bool Painter::isSmall(const Drawing& drawing, float scale) {
	constexpr float mostPixels = 10'000;
	return drawing.size().x * scale * drawing.size().y * scale < mostPixels;
}

std::optional<Picture> Painter::paint(Sprite& sprite, const Drawing& drawing, float scale) {
	const auto work = std::ranges::find_if(
	    s_works, [&](const Work& work) { return work.sprite.get() == &sprite && work.scale == scale; });
	if (work == s_works.end()) {
		if (s_waits) return drawing.picture(scale);
		s_works.push_back({sprite, scale, isSmall(drawing, scale), drawing});
		return std::nullopt;
	}
	work->framesUnasked = 0;
	if (!work->isBegun() || (!s_waits && !work->isDone())) return std::nullopt;
	Picture picture = work->picture.get();
	s_works.erase(work);
	return picture;
}

int Painter::begin() {
	constexpr int mostUnasked = 600; // then nobody wants it any more, at this size at least
	std::erase_if(s_works, [](Work& work) { return !work.sprite || ++work.framesUnasked > mostUnasked; });
	for (Work& work : s_works) {
		if (work.isBegun()) continue;
		auto paint = [drawing = std::move(work.drawing), scale = work.scale] { return drawing.picture(scale); };
		work.picture = Workers::start(std::move(paint), work.isSmall);
	}
	return static_cast<int>(
	    std::ranges::count_if(s_works, [](const Work& work) { return work.isSmall && !work.isDone(); }));
}

void Painter::finish() {
	for (const Work& work : s_works)
		if (work.isSmall) work.picture.wait();
}

void Painter::setWaits(bool waits) { s_waits = waits; }

bool Painter::waits() { return s_waits; }
