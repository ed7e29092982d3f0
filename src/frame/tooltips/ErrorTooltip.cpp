#include "frame/tooltips/ErrorTooltip.h"

#include "engine/interface/Interface.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/AreaOf.h"
#include "frame/tooltips/FreeGround.h"

LISTED(ErrorTooltip)

void ErrorTooltip::showError(const std::string& str, float tooltipLife) {
	const bool isSeen = tooltip && m_errorTooltip->getBool("Show"); // not if its screen was closed meanwhile
	if (isSeen && m_errorText->text() != str) {
		hideError();
	} else {
		revertColor();
		m_errorText->setText(str);
		findPlace();
		setShown(true);
	}
	this->tooltipLife = tooltipLife;
}

void ErrorTooltip::showError(const std::string& str, Color textColor) {
	showError(str);
	if (!tooltip) return; // it has only ended another message
	m_revertColor = m_errorText->color();
	m_errorText->setColor(textColor);
}

void ErrorTooltip::findPlace() {
	m_window = ScreenStack::instance().top();
	const FreeGround ground(*object());
	const Ref<Control> button = m_isGeneral ? Ref<Control>() : Interface::answering();
	const Rect place = button && button->isLive()
	                       ? ground.beside(areaOf(*button->object(), ground.sheet()), m_bubble->size())
	                       : ground.atTheTop(m_bubble->size());
	// Longer words make it grow away from the edge of the screen.
	const Rect screen = ground.sheet().rect();
	const float pivot = clamp01(0.5f + (place.centre().x - screen.centre().x) / (screen.width - place.width));
	m_bubble->setPivot({pivot, 0.5f});
	object()->setPosition(ground.sheet().placement().apply({place.x + pivot * place.width, place.centre().y}));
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
	if (m_isGeneral && m_window != ScreenStack::instance().top()) findPlace();
	if (tooltipLife <= 0) hideError();
	--tooltipLife;
}
