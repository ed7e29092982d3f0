/*
 * Answers a tap with a shake, falling particles and a sound, whichever point was hit.
 */
#include "hall/buildings/Scenery.h"

#include "engine/animate/Animator.h"
#include "engine/scene/Object.h"
#include "frame/sound/SoundManager.h"

LISTED(Scenery)

void Scenery::clicked(Vec2) {
	find<Animator>()->setTrigger("Poke");
	m_bits->play();
	SoundManager::instance().PlaySolo(m_sound);
}
