#pragma once

#include "engine/draw/Graphic.h"
#include "engine/draw/Sprite.h"

// Many small sprites that fly out and vanish: sparkles, confetti, dust, hearts. Playing and stopping reach those
// on the objects below, too. Lengths and speeds are in units of a canvas, a hundredth of the world's.
class ParticleSystem : public Graphic {
public:
	// From the beginning; particles of an earlier play stay until their time is over.
	void play();
	// Lets nothing new appear.
	void stop();
	// As if it had never played, then plays.
	void restart();
	void clear();
	// While it plays and until the last particle is gone.
	bool isAlive() const { return m_isPlaying || !m_particles.empty(); }
	bool isPlaying() const { return m_isPlaying; }

	void setLoops(bool loops) { m_loops = loops; }
	void setMaxCount(int count) { m_maxCount = count; }
	void setStartColor(Color color) { m_colors = {color}; }
	void setSprite(Ref<Sprite> sprite) { m_sprites = {sprite}; }

	void draw(Batcher& batcher) override;
	Rect area() const override;

protected:
	void enabled() override;
	void update() override;

private:
	struct Particle {
		Vec2 place, speed;
		float angle, spin, size, age, life, phase;
		Color color;
		Ref<Sprite> sprite;
	};
	// From the least to the greatest, by chance.
	using Range = Vec2;

	void emit(double seconds);
	void addParticle();
	// From a canvas's units around the object, and from where the particles live, to the world.
	Affine objectSpace() const;
	Affine space() const;
	bool isMeasuredByCanvas() const;

	// Each particle takes one of the sprites and one of the colours by chance.
	std::vector<Ref<Sprite>> m_sprites;
	std::vector<Color> m_colors;
	// All at once when nothing else is said, or so many a second.
	int m_maxCount = 20;
	float m_rate = 0;
	float m_duration = 1;
	bool m_loops = false;
	bool m_playsAtStart = false;
	// Particles that are out stay where they are when the object moves.
	bool m_staysBehind = false;

	// Where they appear: anywhere in an area around the object.
	Vec2 m_room;
	// Which way they fly, in degrees: 0 to the right, 90 up, and by how much that differs.
	float m_direction = 90, m_spread = 360;
	Range m_speed{100, 400};
	// What slows them down each second, and what pulls them down.
	float m_drag = 2, m_gravity = 0;

	Range m_life{0.5f, 1};
	Range m_size{0.5f, 1}; // of the sprite's own
	Curve m_growth = Curve::through({{0, 0}, {0.2f, 1}, {0.6f, 1}, {1, 0}});
	Range m_angle{0, 360};
	Range m_spin{-90, 90};
	// Turns a second about their own axis, as paper does while it falls.
	float m_flutter = 0;

	std::vector<Particle> m_particles;
	bool m_isPlaying = false;
	double m_played = 0, m_owed = 0;

	FIELDS(ParticleSystem, m_sprites, m_colors, m_maxCount, m_rate, m_duration, m_loops, m_playsAtStart, m_staysBehind,
	       m_room, m_direction, m_spread, m_speed, m_drag, m_gravity, m_life, m_size, m_growth, m_angle, m_spin,
	       m_flutter)
	OPERATIONS(ParticleSystem, play, stop, restart, clear, setLoops, setMaxCount)
};
