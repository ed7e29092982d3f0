/*
 * Keeps a list of pictures being painted in the background, one for each pair of sprite and scale.
 * The first request starts the work and returns nothing; later ones return nothing until it is
 * done, then take the picture and drop the entry. The list has no lock, so calls must come from
 * one thread. While waiting is switched on, requests paint on the spot or block.
 */
#include "engine/draw/Painter.h"

#include "engine/base/Workers.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Time.h"

#include <algorithm>

namespace {
struct Work {
	Ref<Sprite> sprite;
	float scale;
	bool isSmall;
	std::future<Picture> picture;
	std::int64_t lastAsked; // in which frame

	bool isDone() const { return picture.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }
	bool isMissing() const { return isSmall && !isDone(); }
	// Perhaps it is wanted at another size by now.
	bool isForgotten() const { return !sprite || Time::frameCount() > lastAsked + 600; }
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
		std::erase_if(s_works, std::mem_fn(&Work::isForgotten));
		const bool isSmall = Painter::isSmall(drawing, scale);
		// The capture copies the drawing, so the work doesn't depend on the caller's one staying
		// alive.
		auto picture = Workers::start([=] { return drawing.picture(scale); }, isSmall);
		s_works.push_back({sprite, scale, isSmall, std::move(picture), Time::frameCount()});
		return std::nullopt;
	}
	work->lastAsked = Time::frameCount();
	if (!s_waits && !work->isDone()) return std::nullopt;
	Picture picture = work->picture.get();
	// A future gives its result once; left in the list, it could no longer be asked whether it is
	// done.
	s_works.erase(work);
	return picture;
}

int Painter::missing() { return static_cast<int>(std::ranges::count_if(s_works, &Work::isMissing)); }

// Whoever has got a picture has taken its work away.
bool Painter::finish() {
	bool lacked = false;
	for (const Work& work : s_works) {
		if (!work.isSmall || work.lastAsked != Time::frameCount()) continue;
		work.picture.wait();
		lacked = true;
	}
	return lacked;
}

void Painter::setWaits(bool waits) { s_waits = waits; }

bool Painter::waits() { return s_waits; }
