#pragma once

#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

// Asks before the showroom is left, since what stands on its stage ends with the scene.
class LeaveShowroomPopup : public Window {
public:
	// The question is a text of the sheet Game. With an empty stage, and in any other scene, it leaves without asking.
	static void askBefore(const std::string& question, Action<> leave);

	void leave() { m_leave(); }

private:
	Ref<Label> m_question;

	Action<> m_leave;

	FIELDS(LeaveShowroomPopup, m_question)
	OPERATIONS(LeaveShowroomPopup, leave)
};
