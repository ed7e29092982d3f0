/*
 * Simulates and draws short-lived particles. Each update ages and moves those that are out,
 * removes the expired and then emits new ones, so a new particle is first drawn at its starting
 * place. Emission runs on two counters, the time played and the particles owed, which play()
 * resets. Particles live either in the object's space or, when they stay behind, in the world's at
 * canvas scale, and drawing converts from there.
 */
#include "engine/draw/ParticleSystem.h"

#include "engine/base/ChanceOfLooks.h"
#include "engine/draw/Batcher.h"
#include "engine/draw/SpriteShape.h"
#include "engine/scene/Object.h"
#include "engine/scene/Time.h"

#include <numbers>

LISTED(ParticleSystem)

namespace {
constexpr float degree = std::numbers::pi_v<float> / 180;

float anyOf(Vec2 range) { return chanceOfLooks().range(range.x, range.y); }
} // namespace

void ParticleSystem::play() {
	for (const Ref<ParticleSystem>& system : object()->findAllBelow<ParticleSystem>()) {
		system->m_isPlaying = true;
		system->m_played = system->m_owed = 0;
	}
}

void ParticleSystem::stop() {
	for (const Ref<ParticleSystem>& system : object()->findAllBelow<ParticleSystem>()) system->m_isPlaying = false;
}

void ParticleSystem::clear() {
	for (const Ref<ParticleSystem>& system : object()->findAllBelow<ParticleSystem>()) system->m_particles.clear();
}

void ParticleSystem::restart() {
	clear();
	play();
}

void ParticleSystem::enabled() {
	if (m_playsAtStart) restart();
}

void ParticleSystem::update() {
	const auto seconds = static_cast<float>(Time::frame());
	// The exponential makes the slowdown independent of the frame rate: with a drag of 2, a second
	// leaves about 0.135 of the speed, whether in 30 steps or 60.
	const float kept = std::exp(-m_drag * seconds);
	for (Particle& particle : m_particles) {
		particle.age += seconds;
		particle.speed = particle.speed * kept - Vec2{0, m_gravity * seconds};
		particle.place += particle.speed * seconds;
		particle.angle += particle.spin * seconds;
	}
	std::erase_if(m_particles, [](const Particle& particle) { return particle.age >= particle.life; });
	if (m_isPlaying) emit(seconds);
}

// With a rate, fractions of a particle carry over: 30 a second at 60 frames a second owes 0.5 each
// frame, so one appears every second frame. Those due while the system is full are dropped, not
// saved up. Without a rate, the whole count comes at the start of each round, whatever is still
// out from before.
void ParticleSystem::emit(double seconds) {
	if (m_rate > 0) {
		m_owed += seconds * m_rate;
	} else if (m_played == 0) {
		m_owed = m_maxCount;
	}
	for (; m_owed >= 1; --m_owed)
		if (m_rate == 0 || static_cast<int>(m_particles.size()) < m_maxCount) addParticle();
	m_played += seconds;
	if (m_played < m_duration) return;
	m_played = 0;
	m_isPlaying = m_loops;
}

void ParticleSystem::addParticle() {
	// The spread is centred on the direction: 90 with a spread of 60 gives 60 to 120 degrees.
	const float way = (m_direction + chanceOfLooks().range(-0.5f, 0.5f) * m_spread) * degree;
	Particle particle{};
	particle.place = Vec2{chanceOfLooks().range(-0.5f, 0.5f), chanceOfLooks().range(-0.5f, 0.5f)} * m_room;
	particle.speed = Vec2{std::cos(way), std::sin(way)} * anyOf(m_speed);
	particle.angle = anyOf(m_angle);
	particle.spin = anyOf(m_spin);
	particle.size = anyOf(m_size);
	// Drawing divides by the life, so it must not be zero.
	particle.life = std::max(anyOf(m_life), 0.01f);
	particle.phase = chanceOfLooks().value();
	if (!m_colors.empty()) particle.color = chanceOfLooks().pick(m_colors);
	if (!m_sprites.empty()) particle.sprite = chanceOfLooks().pick(m_sprites);
	if (m_staysBehind) {
		// Fixes the particle in the world's space at birth, so later moves of the object don't
		// reach it. Its size takes on the object's scale here, because the space it is drawn in no
		// longer contains that.
		const Affine out = space().inverse() * objectSpace();
		particle.place = out.apply(particle.place);
		particle.speed = out.turn(particle.speed);
		particle.size *= std::hypot(out.a, out.b);
	}
	m_particles.push_back(particle);
}

Affine ParticleSystem::objectSpace() const {
	const float unit = isMeasuredByCanvas() ? 1 : 1 / Sprite::unitsPerWorldUnit;
	return object()->placement() * Affine{unit, 0, 0, unit, 0, 0};
}

// Objects of the interface are measured in a canvas's units already, but not the figures that stand among them,
// which were made as much larger.
bool ParticleSystem::isMeasuredByCanvas() const {
	// Compares scales, since a parent with a rectangle alone doesn't settle it. Under a sheet of
	// scale 0.01, an object of 0.01 counts as measured by the canvas, while a figure of scale 1 is
	// beyond the limit of 0.1 and doesn't. Without a sheet the answer is no.
	const auto scale = [](const Ref<Object>& object) {
		return std::hypot(object->placement().a, object->placement().b);
	};
	Ref<Object> sheet; // the outermost: what holds a figure is as large as that
	for (Ref<Object> above = object(); above; above = above->parent())
		if (above->hasRect()) sheet = above;
	return sheet && scale(object()) < 10 * scale(sheet);
}

Affine ParticleSystem::space() const {
	constexpr float unit = 1 / Sprite::unitsPerWorldUnit;
	return m_staysBehind ? Affine{unit, 0, 0, unit, 0, 0} : objectSpace();
}

void ParticleSystem::draw(Batcher& batcher) {
	static Sprite spark(
	    "<svg viewBox=\"0 0 64 64\"><path fill=\"#fff\" d=\"M32 2 Q36 28 62 32 Q36 36 32 62 Q28 36 2 32 "
	    "Q28 28 32 2 Z\"/></svg>");
	const Ref<Sprite> ofMaterial = material() ? material()->sprite() : nullptr;
	const Affine space = this->space();
	for (const Particle& particle : m_particles) {
		Sprite* sprite = ofMaterial ? ofMaterial.get() : particle.sprite ? particle.sprite.get() : &spark;
		const float size = particle.size * m_growth(particle.age / particle.life);
		const float angle = particle.angle * degree, turn = 2 * std::numbers::pi_v<float>;
		// Squeezing the width by a cosine looks like turning: at 0.5 turns a second and phase 0,
		// the sprite is edge-on after half a second and mirrored after one. The random phase keeps
		// particles from turning in step.
		const float width = m_flutter > 0 ? std::cos(turn * (m_flutter * particle.age + particle.phase)) : 1;
		const Vec2 along = Vec2{std::cos(angle), std::sin(angle)} * size;
		const Affine placed{along.x * width, along.y * width, -along.y, along.x, particle.place.x, particle.place.y};
		const SpriteShape shape{.area = Rect::around({}, sprite->size()), .color = particle.color * color()};
		shape.draw(batcher, *sprite, space * placed);
	}
}

// Covers where particles appear, not how far they have flown.
Rect ParticleSystem::area() const { return Rect::around({}, m_room / Sprite::unitsPerWorldUnit); }
