#pragma once

#include "engine/draw/ParticleSystem.h"
#include "engine/interface/Label.h"
#include "events/hall/SeasonalThing.h"
#include "frame/sound/Sound.h"

// Winter's snowman, built tap by tap from the snowballs that shaken heroes lose. One that isn't finished melts with
// its winter.
class SnowmanBuilder : public SeasonalThing {
public:
	// Snowballs that a whole one takes. It stays for all winters.
	static constexpr int forHead = 100;

	void AddSnowball();

private:
	void EventCheck() override;
	void showProgress();

	Ref<Object> m_touchArea; // holds all that is seen of it
	Ref<Object> m_snowMound, m_snowmanBase, m_snowmanBody, m_snowmanHead;
	Ref<Label> m_snowballsText, m_progressText;
	Ref<ParticleSystem> m_buildEffect;
	Ref<Sound> m_sound;

	FIELDS(SnowmanBuilder, m_touchArea, m_snowMound, m_snowmanBase, m_snowmanBody, m_snowmanHead, m_snowballsText,
	       m_progressText, m_buildEffect, m_sound)
	OPERATIONS(SnowmanBuilder, AddSnowball)
};
