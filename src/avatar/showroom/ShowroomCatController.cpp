#include "avatar/showroom/ShowroomCatController.h"

LISTED(ShowroomCatController)

void ShowroomCatController::drive(Ref<Animator> animator) {
	m_currentAnimator = animator;
	animator->setMakesCalls(false);
}

void ShowroomCatController::ChangePose(const std::string& pose) {
	if (pose == m_currentPose) return;
	m_currentPose = pose;
	takePose();
	if (m_kittenController) m_kittenController->ChangePose(pose);
}

void ShowroomCatController::restartIn(const std::string& pose) {
	m_currentPose = pose;
	m_currentAnimator->setSpeed(1);
	takePose();
	if (m_kittenController) m_kittenController->restartIn(pose);
}

void ShowroomCatController::SetAnimationTime(float time) {
	// A pose that was chosen in this very frame would begin anew in the next.
	for (const auto& parameter : m_currentAnimator->controller()->parameters()) {
		if (parameter.kind == AnimatorController::Parameter::Kind::Trigger)
			m_currentAnimator->clearTrigger(parameter.name);
	}
	m_currentAnimator->play(state(), time);
	m_currentAnimator->setSpeed(0);
	if (m_kittenController) m_kittenController->SetAnimationTime(time);
}

bool ShowroomCatController::ToggleAnimatorPlayback() {
	const float speed = m_isPlayingAnimator() ? 0 : 1;
	m_currentAnimator->setSpeed(speed);
	if (m_kittenController) m_kittenController->m_currentAnimator->setSpeed(speed);
	return speed > 0;
}

// An animator goes back to rest when a pose has ended, and when its figure was hidden.
void ShowroomCatController::update() {
	if (m_currentAnimator && m_isPlayingAnimator() && m_currentAnimator->state() != state()) takePose();
}

std::string ShowroomCatController::state() const {
	return m_currentPose == "Walk" ? "Walking" : m_currentPose == "CrazyRun" ? "Run" : m_currentPose;
}

// Each state of a hero is entered by the parameter of its name.
void ShowroomCatController::takePose() {
	using Kind = AnimatorController::Parameter::Kind;
	for (const auto& parameter : m_currentAnimator->controller()->parameters()) {
		const bool isPose = parameter.name == state();
		if (parameter.kind == Kind::Bool) m_currentAnimator->setBool(parameter.name, isPose);
		if (parameter.kind == Kind::Trigger && isPose) m_currentAnimator->setTrigger(parameter.name);
	}
}
