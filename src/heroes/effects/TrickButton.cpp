/*
 * Counts taps on a trick's mess, each with a sound. The last one records the clearing, saves,
 * gives the cat its touch back, hides the object and sets off the calls in m_cleared.
 */
#include "heroes/effects/TrickButton.h"

#include "core/Player.h"
#include "engine/interface/Interface.h"
#include "engine/scene/Object.h"
#include "frame/sound/SoundManager.h"
#include "heroes/life/CheckTouch.h"

LISTED(TrickButton)

void TrickButton::TapFlame() {
	SoundManager::instance().Play(m_soundFeedback);
	// With 10 to clear, nine taps end here and the tenth goes on.
	if (++m_tapExtinguish < m_tapToClear) return;
	m_tapExtinguish = 0;
	// The trick's value is the index, so reordering Tricks would mix up the counts.
	++Player::instance().stats().events.cleanedUpTricks[static_cast<std::size_t>(m_trick)];
	Player::Save(false);
	if (m_catTouch) m_catTouch->setEnabled(true);
	object()->setActive(false);
	Interface::interrupt(); // nobody means what stands behind it
	m_cleared();
}
