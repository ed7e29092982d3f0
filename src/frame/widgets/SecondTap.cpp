#include "frame/widgets/SecondTap.h"

#include "core/texts/ReadXML.h"
#include "engine/interface/Interface.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/tooltips/TimeToRead.h"

LISTED(SecondTap)

bool SecondTap::tapped(const std::string& subject) {
	if (isAnswer(subject)) {
		disarm();
		return true;
	}
	const std::string& question = m_writtenQuestion.empty() ? ReadXML::getString(m_question) : m_writtenQuestion;
	constexpr float timeToTap = 1;
	const float patience = std::max(m_patience, timeToRead(question) + timeToTap);
	m_subject = subject;
	m_deadline = Time::now() + patience;
	markButton();
	m_tooltip->hideError(); // an earlier message would swallow the question
	m_tooltip->showError(question, patience * static_cast<float>(Time::framesPerSecond()));
	return false;
}

bool SecondTap::isAnswer(const std::string& subject) {
	const double now = Time::unscaledNow(), pause = now - std::exchange(m_lastTap, now);
	const bool isAsked = isArmed() && subject == m_subject;
	if (!isAsked) m_asked = now;
	return isAsked && now - m_asked >= Interface::timeToSee && pause >= Interface::doubleClick;
}

void SecondTap::markButton() {
	const Ref<Control> button = Interface::answering();
	if (m_paws && (!button || m_paws->parent() != button->object())) destroy(std::exchange(m_paws, {}));
	if (!m_paws && button) m_paws = copy(m_pawsPrefab, button->object());
	countPaws();
}

void SecondTap::countPaws() {
	if (m_paws) m_paws->find("First")->setActive(isArmed());
}

void SecondTap::disarm() {
	if (isArmed() && m_tooltip) m_tooltip->hideError();
	m_deadline = 0;
	destroy(std::exchange(m_paws, {}));
}
