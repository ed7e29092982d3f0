#pragma once

#include "engine/draw/ParticleSystem.h"
#include "story/dialog/CutsceneSpeaker.h"

#include <map>

// Plays the steps of a dialog in which nobody speaks or moves: particles and animations, which a script may keep under
// an id for its later steps. Its object covers the screen behind the speakers. An id that names nothing does nothing.
class DialogEffects : public Component {
public:
	// An effect lies at a place of the screen, or follows the speaker.
	Task PlayParticle(CutsceneLine line, Ref<CutsceneSpeaker> speaker);
	Task PlayAnimator(CutsceneLine line, Ref<CutsceneSpeaker> speaker);
	Task RemoveParticle(CutsceneLine line);
	Task RemoveAnimator(CutsceneLine line);
	Task SetTrigger(CutsceneLine line);
	Task TriggerEquipment(CutsceneLine line, std::vector<Ref<CutsceneSpeaker>> speakers);

	// Ends the wait for the present effect.
	void skip() { skipAnimatingEvent = true; }
	// Destroys all that the dialog has made.
	void clear();

private:
	Ref<Object> create(const CutsceneLine& line, const CutsceneSpeaker& speaker);
	Task waitIfAsked(CutsceneLine line);
	static Task destroyWhenOver(Ref<ParticleSystem> particles);

	bool skipAnimatingEvent = false;
	std::vector<Ref<Object>> m_cutsceneEffectReferences;
	std::map<std::string, Ref<ParticleSystem>> m_ongoingParticles;
	std::map<std::string, Ref<Animator>> m_ongoingAnimators;

	FIELDS(DialogEffects)
};
