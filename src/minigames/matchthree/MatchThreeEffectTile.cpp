/*
 * Plays the effect of a special tile that goes off. The setup starts the movement of the
 * particular kind and sets the time at which the whole object is destroyed. Rockets fly on without
 * an end of their own, while a rainbow sends one ray to each affected tile.
 */
#include "minigames/matchthree/MatchThreeEffectTile.h"

#include "engine/interface/Image.h"
#include "engine/scene/Object.h"
#include "frame/sound/SoundManager.h"
#include "minigames/board/MatchThreeBoard.h"

#include <numbers>

LISTED(MatchThreeEffectTile)
LISTED(MatchThreeEffectTileRocket)
LISTED(MatchThreeEffectTileRainbow)

namespace {
constexpr float s_degree = std::numbers::pi_v<float> / 180;
}

// A dozen that go off together are heard as one.
void MatchThreeEffectTile::Setup(const Reach& reach) {
	constexpr double afterglow = 0.5;
	SoundManager::instance().PlaySolo(m_soundPrefab);
	start(Play(reach));
	destroy(object(), reach.seconds + afterglow);
}

Task MatchThreeEffectTileRocket::Play(Reach reach) {
	while (true) {
		const float step = reach.rocketSpeed * static_cast<float>(Time::frame());
		for (const Ref<Object>& rocket : m_rockets->children()) {
			const float angle = rocket->localAngles().z * s_degree;
			// Flies the way the rocket points: an angle of 0 goes up, 90 goes left.
			rocket->setAnchoredPosition(rocket->anchoredPosition() + Vec2{-std::sin(angle), std::cos(angle)} * step);
		}
		co_await nextFrame();
	}
}

Task MatchThreeEffectTileRainbow::Play(Reach reach) {
	for (std::size_t i = 0; i < reach.tiles.size(); ++i)
		start(Shine(reach.tiles[i], m_colors.at(i % m_colors.size()), reach.seconds));
	co_return;
}

Task MatchThreeEffectTileRainbow::Shine(Vec2 tile, Color color, double seconds) {
	constexpr float arrival = MatchThreeBoard::m_timerSplit;
	const Ref<Object> ray = copy(m_ray, object());
	ray->setFirstSibling();
	ray->setLocalAngles({0, 0, std::atan2(tile.y, tile.x) / s_degree});
	for (double time = 0; time < seconds; time += Time::frame()) {
		const auto share = static_cast<float>(time / seconds);
		// Reaches full length at the arrival share, then fades. With an arrival of 0.4, a share of
		// 0.7 leaves 0.3 / 0.6, half the opacity.
		ray->setWidth(tile.length() * clamp01(share / arrival));
		ray->find<Image>()->setColor(color.withAlpha(clamp01((1 - share) / (1 - arrival))));
		co_await nextFrame();
	}
	destroy(ray);
}
