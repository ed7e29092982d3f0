#include "frame/widgets/Flashing.h"

#include "core/Player.h"
#include "engine/draw/Graphic.h"
#include "engine/scene/Object.h"

LISTED(Flashing)

// The graphics are switched, not the object, which an animation may show and hide as it likes.
void Flashing::enabled() {
	const bool isWanted = !Player::isLoaded || !Player::instance().m_hideFlashingImages;
	for (const Ref<Graphic>& graphic : object()->findAllBelow<Graphic>()) graphic->setEnabled(isWanted);
}
