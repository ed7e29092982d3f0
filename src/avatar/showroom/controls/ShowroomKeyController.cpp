/*
 * Lets the keys do what the pointer does elsewhere: submit() selects and starts holding, and
 * take() uses up arrows and Escape only while something is held.
 */
#include "avatar/showroom/controls/ShowroomKeyController.h"

#include "avatar/showroom/ShowroomManager.h"

LISTED(ShowroomKeyController)

bool ShowroomKeyController::takesFocus() const { return !m_showroomManager->getAllObjects().empty(); }

void ShowroomKeyController::submit() {
	const Ref<ShowroomObject> target = m_showroomManager->target();
	// The first Enter on a selected thing only starts the hold; exchange sets the flag either way.
	if (std::exchange(m_isHolding, true) || !target) {
		const auto things = m_showroomManager->getAllObjects();
		const std::size_t last = target ? target->getSortingOrder() : 0;
		// One step back, wrapping round: of three things, 0 leads to 2. No target counts as 0,
		// which gives the foremost.
		m_showroomManager->setNewTarget(things.at((last + things.size() - 1) % things.size()));
	}
}

bool ShowroomKeyController::take(const Input::Stroke& stroke) {
	static constexpr std::pair<Key, Vec2> steps[]{
	    {Key::Left, {-20, 0}}, {Key::Right, {20, 0}}, {Key::Up, {0, 20}}, {Key::Down, {0, -20}}};
	const Ref<ShowroomObject> target = m_showroomManager->target();
	if (!m_isHolding || !target) return false;
	if (stroke.key == Key::Escape) {
		m_isHolding = false;
		return true;
	}
	const auto step = std::ranges::find(steps, stroke.key, &std::pair<Key, Vec2>::first);
	if (step == std::end(steps)) return false;
	const Object& moved = *target->object();
	// The step is made in the parent's space, but moveTarget takes a world point.
	m_showroomManager->moveTarget(moved.parent()->placement().apply(moved.localPosition().xy() + step->second));
	return true;
}
