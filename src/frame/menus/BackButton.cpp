/*
 * Turns the escape key into the exit popup or a step back.
 */
#include "frame/menus/BackButton.h"

#include "engine/draw/Camera.h"
#include "engine/interface/Raycaster.h"
#include "engine/scene/Object.h"
#include "frame/StateManager.h"

LISTED(BackButton)

void BackButton::setMainMenuBool(bool set) {
	// Without an instance the call has no effect, and nothing is stored for a later one.
	if (s_instance) s_instance->m_isMainMenu = set;
}

void BackButton::update() {
	if (Input::pressed(Key::Escape)) backClicked();
}

void BackButton::backClicked() {
	if (m_isMainMenu && StateManager::instance().getState() == StateEnum::Mainhall) {
		m_exitPopup();
	} else {
		clickBack();
	}
}

void BackButton::clickBack() {
	if (m_button) return m_button->press();
	// The object's place is in the world, while the raycaster takes screen points.
	const Vec2 point = Camera::main()->worldToScreen(m_obj->position().xy());
	const auto hits = Raycaster::hits(point);
	// Only the first hit is tapped; with none, nothing happens.
	if (!hits.empty()) Raycaster::tap(hits.front(), point);
}
