#include "engine/draw/Painter.h"

#include "engine/base/Workers.h"
#include "engine/draw/Sprite.h"

#include <algorithm>

namespace {
// Smaller ones take a fraction of a frame.
constexpr float fewestPixels = 10'000;

struct Work {
	Ref<Sprite> sprite;
	float scale = 0;
	std::future<Picture> picture;
};
std::vector<Work> s_underWay;
bool s_waits = false;
} // namespace

std::optional<Picture> Painter::paint(Sprite& sprite, const Drawing& drawing, float scale) {
	const bool isSmall = drawing.size().x * scale * drawing.size().y * scale < fewestPixels;
	const auto work = std::ranges::find_if(
	    s_underWay, [&](const Work& work) { return work.sprite == &sprite && work.scale == scale; });
	const bool isUnderWay = work != s_underWay.end();
	if (!isUnderWay && (isSmall || s_waits)) return drawing.picture(scale);
	if (!isUnderWay) {
		std::erase_if(s_underWay, [](const Work& work) { return !work.sprite; });
		s_underWay.push_back({sprite, scale, Workers::start([=] { return drawing.picture(scale); })});
		return std::nullopt;
	}
	if (!s_waits && work->picture.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return std::nullopt;
	Picture picture = work->picture.get();
	s_underWay.erase(work);
	return picture;
}

void Painter::setWaits(bool waits) { s_waits = waits; }
