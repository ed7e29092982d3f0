#include "frame/tooltips/ErrorTooltip.h"

LISTED(ErrorTooltip)

void ErrorTooltip::showError(const std::string& str, float tooltipLife) {
	const bool isSeen = tooltip && m_errorTooltip->getBool("Show"); // not if its screen was closed meanwhile
	if (isSeen && m_errorText->text() != str) {
		hideError();
	} else {
		revertColor();
		m_errorText->setText(str);
		setShown(true);
	}
	this->tooltipLife = tooltipLife;
}

void ErrorTooltip::showError(const std::string& str, Vec3 pos) {
	object()->setPosition(pos);
	showError(str);
}

void ErrorTooltip::showError(const std::string& str, Color textColor) {
	showError(str);
	if (!tooltip) return; // it has only ended another message
	m_revertColor = m_errorText->color();
	m_errorText->setColor(textColor);
}

void ErrorTooltip::revertColor() {
	if (m_revertColor) m_errorText->setColor(*std::exchange(m_revertColor, std::nullopt));
}

void ErrorTooltip::hideError() {
	if (tooltip) setShown(false);
}

void ErrorTooltip::setShown(bool shown) {
	tooltip = shown;
	m_errorTooltip->setBool("Show", shown);
}

void ErrorTooltip::update() {
	if (!tooltip) return;
	if (tooltipLife <= 0) hideError();
	--tooltipLife;
}
