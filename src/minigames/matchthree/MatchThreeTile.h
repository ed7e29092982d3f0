#pragma once

#include "engine/animate/Animator.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Image.h"

// The picture of one tile. Places are those on the board's rectangle; each movement ends the one before it.
class MatchThreeTile : public Component {
public:
	Ref<Sprite> sprite() const { return m_renderer->sprite(); }
	void Setup(Ref<Sprite> sprite) { m_renderer->setSprite(sprite); }
	// With a punch, and in a halo from then on.
	void ChangeToSpecialTile(Ref<Sprite> sprite);

	// How it is marked.
	void setSelected(bool selected) { m_animator->setBool("Selected", selected); }
	void setHinted(bool hinted) { m_animator->setBool("Highlight", hinted); }
	void MarkRainbowDestroy() { m_animator->setBool("RainbowMark", true); }

	// How it moves.
	Vec2 place() const;
	void moveTo(Vec2 place, double seconds) { move(Slide(place, seconds)); }
	void bounceOff(Vec2 neighbour, Vec2 home, double secondsEachWay) { move(Bounce(neighbour, home, secondsEachWay)); }
	void fallTo(Vec2 place, double seconds) { move(Fall(place, seconds)); }

	// How it ends: where it is, or by joining another tile.
	void burst();
	void mergeInto(Vec2 place, double seconds);

private:
	void move(Task movement);
	Task Slide(Vec2 to, double seconds, Curve pace = {});
	Task Bounce(Vec2 neighbour, Vec2 home, double secondsEachWay);
	Task Fall(Vec2 to, double seconds);

	Ref<Image> m_renderer;
	Ref<Object> m_halo;
	Ref<Animator> m_animator;
	Ref<ParticleSystem> m_crumbs;

	Ref<RunningTask> m_moving;

	FIELDS(MatchThreeTile, m_renderer, m_halo, m_animator, m_crumbs)
};
