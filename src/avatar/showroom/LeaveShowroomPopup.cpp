/*
 * Leaves at once if there is no showroom or nothing on its stage. Otherwise the popup keeps the
 * action until its leave() runs it, and each new question replaces the action before.
 */
#include "avatar/showroom/LeaveShowroomPopup.h"

#include "avatar/showroom/ShowroomManager.h"
#include "core/texts/ReadXML.h"
#include "engine/scene/World.h"

LISTED(LeaveShowroomPopup)

void LeaveShowroomPopup::askBefore(const std::string& question, Action<> leave) {
	const Ref<ShowroomManager> showroom = World::find<ShowroomManager>();
	if (!showroom || showroom->getAllObjects().empty()) return leave();
	const Ref<LeaveShowroomPopup> popup = lazy<LeaveShowroomPopup>().get();
	popup->Show();
	popup->m_question->setText(ReadXML::getString(ReadXML::Game, question));
	popup->m_leave = std::move(leave);
}
