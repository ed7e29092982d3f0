/*
 * Decides whether a tap confirms the one before it. tapped checks the deadline, the subject and
 * the pause between the two; if one of them fails, it stores the subject, sets a new deadline and
 * asks again. The paws move to the button that answers, and show by the same deadline whether a
 * question is open.
 */
#include "frame/widgets/SecondTap.h"

#include "core/texts/ReadXML.h"
#include "engine/base/Clock.h"
#include "engine/interface/Interface.h"
#include "frame/tooltips/ErrorTooltip.h"

LISTED(SecondTap)

bool SecondTap::tapped(const std::string& subject) {
	constexpr float patience = 2; // seconds
	// Measured from when the last tap was handled to when this one was made. Refused taps restart
	// the pause too.
	const double pause = Interface::timeOfInput() - std::exchange(m_lastTap, Clock::secondsSinceLaunch());
	if (isArmed() && subject == m_subject && pause >= Interface::timeToSee && Interface::hasLooked()) {
		disarm();
		return true;
	}
	m_subject = subject;
	m_deadline = Time::now() + patience;
	markButton();
	m_tooltip->hideError(); // an earlier message would swallow the question
	// The time is given in frames: at 60 a second, 2 seconds are 120.
	m_tooltip->showError(ReadXML::getString(m_question), patience * static_cast<float>(Time::framesPerSecond()));
	return false;
}

void SecondTap::markButton() {
	const Ref<Control> button = Interface::answering();
	if (m_paws && (!button || m_paws->parent() != button->object())) destroy(std::exchange(m_paws, {}));
	if (!m_paws && button && m_pawsPrefab) m_paws = copy(m_pawsPrefab, button->object());
	countPaws();
}

void SecondTap::countPaws() {
	if (m_paws) m_paws->find("First")->setActive(isArmed());
}

void SecondTap::disarm() {
	// Asked before the deadline is cleared, so that a message shown when no question is open
	// stays.
	if (isArmed() && m_tooltip) m_tooltip->hideError();
	m_deadline = 0;
	destroy(std::exchange(m_paws, {}));
}
