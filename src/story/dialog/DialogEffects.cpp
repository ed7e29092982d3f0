/*
 * Copies a line's particle or animation object into the scene, then keeps it under the line's id,
 * waits for it, or lets it end alone. Kept effects sit in two maps, where later steps find them to
 * trigger or remove them. Every copy is also listed in one vector, from which clear destroys what
 * is left.
 */
#include "story/dialog/DialogEffects.h"

LISTED(DialogEffects)

namespace {
// Destroys the whole object that carries the component. An empty reference, as from an id used for
// the first time, is passed over.
template<class Effect> void destroyEffect(Ref<Effect> effect) {
	if (effect) destroy(effect->object());
}
} // namespace

Ref<Object> DialogEffects::create(const CutsceneLine& line, const CutsceneSpeaker& speaker) {
	using enum CutsceneLine::MovementMode;
	const bool follows = line.m_moveMode == TalkPosition || line.m_moveMode == Offscreen;
	const Ref<Object> effect = copy(line.m_particleSystem->object(), follows ? speaker.imageParent() : object());
	if (!effect->hasRect()) effect->addRect();
	// 0.5 is the middle: on an object 1000 wide, 0.75 gives an offset of 250.
	const Vec2 fromMiddle = (line.m_particlePosition - Vec2{0.5f, 0.5f}) * object()->size();
	effect->setAnchoredPosition(line.m_moveMode == Free ? fromMiddle : Vec2{});
	m_cutsceneEffectReferences.push_back(effect);
	return effect;
}

// Of two effects that are kept under one id, the later takes the place of the earlier.
Task DialogEffects::PlayParticle(CutsceneLine line, Ref<CutsceneSpeaker> speaker) {
	const Ref<ParticleSystem> particles = create(line, *speaker)->findBelow<ParticleSystem>();
	particles->play();
	if (line.m_keep) {
		destroyEffect(std::exchange(m_ongoingParticles[line.m_particleID], particles));
	} else if (line.m_waitToFinish) {
		// Reset here, or a skip from an earlier step would end this wait at once.
		skipAnimatingEvent = false;
		while (particles->isAlive() && !skipAnimatingEvent) co_await nextFrame();
		destroyEffect(particles);
	} else {
		start(destroyWhenOver(particles));
	}
}

Task DialogEffects::PlayAnimator(CutsceneLine line, Ref<CutsceneSpeaker> speaker) {
	const Ref<Object> effect = create(line, *speaker);
	if (line.m_keep) {
		destroyEffect(std::exchange(m_ongoingAnimators[line.m_particleID], effect->find<Animator>()));
	} else {
		co_await waitIfAsked(line);
		// After a wait the time is already spent, so the effect goes now; otherwise the delay lets
		// it play while the script goes on.
		destroy(effect, line.m_waitToFinish ? 0 : line.m_particleDuration);
	}
}

Task DialogEffects::RemoveParticle(CutsceneLine line) {
	const Ref<ParticleSystem> particles = std::exchange(m_ongoingParticles[line.m_particleID], {});
	if (particles && line.m_waitToFinish) {
		// A system that still loops would stay alive and hold up the wait.
		particles->setLoops(false);
		co_await destroyWhenOver(particles);
	}
	destroyEffect(particles);
}

Task DialogEffects::RemoveAnimator(CutsceneLine line) {
	const Ref<Animator> animator = std::exchange(m_ongoingAnimators[line.m_particleID], {});
	if (animator) co_await waitIfAsked(line);
	destroyEffect(animator);
}

Task DialogEffects::SetTrigger(CutsceneLine line) {
	const Ref<Animator> animator = m_ongoingAnimators[line.m_particleID];
	if (!animator) co_return;
	animator->setTrigger(line.m_extraID);
	co_await waitIfAsked(line);
}

Task DialogEffects::TriggerEquipment(CutsceneLine line, std::vector<Ref<CutsceneSpeaker>> speakers) {
	for (const Ref<CutsceneSpeaker>& speaker : speakers) {
		const Ref<DialogSpeakerEquipment> piece = speaker->portrait()->equipment(line.m_particleID);
		if (!piece) continue;
		piece->EquipmentTrigger(line.m_extraID);
		co_await waitIfAsked(line);
		// Only the first speaker that has the piece is triggered.
		co_return;
	}
}

Task DialogEffects::waitIfAsked(CutsceneLine line) {
	if (!line.m_waitToFinish) co_return;
	skipAnimatingEvent = false;
	// With frames of 0.04 seconds, a duration of 0.1 takes three frames, and zero takes none.
	for (double passed = 0; passed < line.m_particleDuration && !skipAnimatingEvent; passed += Time::frame())
		co_await nextFrame();
}

Task DialogEffects::destroyWhenOver(Ref<ParticleSystem> particles) {
	while (particles && particles->isAlive()) co_await nextFrame();
	destroyEffect(particles);
}

void DialogEffects::clear() {
	// Tasks stop first, so that none goes on with an effect destroyed below.
	stopTasks();
	for (const Ref<Object>& effect : std::exchange(m_cutsceneEffectReferences, {})) destroy(effect);
	m_ongoingParticles.clear();
	m_ongoingAnimators.clear();
}
