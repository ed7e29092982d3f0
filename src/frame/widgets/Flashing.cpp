#include "frame/widgets/Flashing.h"

#include "core/Player.h"
#include "engine/draw/Graphic.h"
#include "engine/scene/Object.h"

LISTED(Flashing)

namespace {
bool wantsFewerFlashes() { return Player::isLoaded && Player::instance().m_hideFlashingImages; }
} // namespace

// The graphics are switched, not the object, which an animation may show and hide as it likes.
void Flashing::enabled() {
	m_isHidden = wantsFewerFlashes();
	for (const Ref<Graphic>& graphic : object()->findAllBelow<Graphic>()) graphic->setEnabled(!m_isHidden);
}

void Flashing::update() {
	if (m_isHidden != wantsFewerFlashes()) enabled();
}
