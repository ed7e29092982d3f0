#include "frame/widgets/SecondTap.h"

#include "core/texts/ReadXML.h"
#include "frame/tooltips/ErrorTooltip.h"

LISTED(SecondTap)

bool SecondTap::tapped(const std::string& subject) {
	constexpr double patience = 2;
	if (isArmed() && subject == m_subject) {
		disarm();
		return true;
	}
	m_subject = subject;
	m_deadline = Time::now() + patience;
	m_tooltip->hideError(); // an earlier message would swallow the question
	m_tooltip->showError(ReadXML::getString(m_question), static_cast<float>(patience * Time::framesPerSecond()));
	return false;
}

void SecondTap::disarm() {
	if (isArmed() && m_tooltip) m_tooltip->hideError();
	m_deadline = 0;
}
