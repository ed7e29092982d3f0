#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "frame/sound/Sound.h"

// What is seen and heard where a special tile goes off. For a bomb, its template's own animation is all of that.
class MatchThreeEffectTile : public Component {
public:
	// The tiles that it reaches, as seen from its own place; how long that takes; how fast a rocket flies.
	struct Reach {
		std::vector<Vec2> tiles;
		double seconds = 0;
		float rocketSpeed = 0;
	};

	// It destroys itself afterwards.
	void Setup(const Reach& reach);

protected:
	virtual Task Play(Reach) { co_return; }

private:
	Ref<Sound> m_soundPrefab;

	FIELDS(MatchThreeEffectTile, m_soundPrefab)
};

// Rockets fly off the board, each the way its nose points.
class MatchThreeEffectTileRocket : public MatchThreeEffectTile {
	Task Play(Reach reach) override;

	Ref<Object> m_rockets;

	FIELDS(MatchThreeEffectTileRocket, m_rockets)
};

// A ray grows to each tile that is reached, and fades when it has arrived.
class MatchThreeEffectTileRainbow : public MatchThreeEffectTile {
	Task Play(Reach reach) override;
	Task Shine(Vec2 tile, Color color, double seconds);

	Ref<Object> m_ray; // the template of one, which points to the right
	std::vector<Color> m_colors;

	FIELDS(MatchThreeEffectTileRainbow, m_ray, m_colors)
};
