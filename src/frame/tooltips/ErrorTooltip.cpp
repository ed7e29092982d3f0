#include "frame/tooltips/ErrorTooltip.h"

#include "engine/interface/Interface.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/MessagePlace.h"
#include "frame/tooltips/StandBeside.h"
#include "frame/tooltips/TimeToRead.h"

LISTED(ErrorTooltip)

void ErrorTooltip::showError(const std::string& str, float tooltipLife) {
	static double s_lifeEnds = 0; // of the latest one, which may stay for slow readers but then gives way
	if (isSeen() && m_errorText->text() != str && Time::now() < s_lifeEnds) {
		hideError();
	} else {
		// Two at once would only cover each other.
		if (const Ref<ErrorTooltip> before = std::exchange(s_latest, this); before && before != s_latest)
			before->hideError();
		revertColor();
		m_errorText->setText(str);
		findPlace();
		setShown(true);
	}
	const auto pace = static_cast<float>(Time::framesPerSecond());
	s_lifeEnds = Time::now() + tooltipLife / pace;
	this->tooltipLife = std::max(tooltipLife, timeToRead(str) * pace);
}

void ErrorTooltip::showError(const std::string& str, Color textColor) {
	showError(str);
	if (!tooltip) return; // it has only ended another message
	m_revertColor = m_errorText->color();
	m_errorText->setColor(textColor);
}

void ErrorTooltip::findPlace() {
	if (m_isAtButton) {
		const Ref<Control> button = Interface::answering();
		return standBeside(*m_bubble, button ? *button->object() : *object());
	}

	const Ref<Window> own = object()->findAbove<Window>();
	const Object& sheet = sheetBelow(*object());
	const Rect place = MessagePlace::in(own ? own : ScreenStack::instance().top(), sheet);
	constexpr float frame = 6; // lies around the place, so that two lines don't touch it
	m_bubble->setSize(place.size() + Vec2{0, 2 * frame});
	m_bubble->setPosition(sheet.placement().apply(place.centre()));
}

void ErrorTooltip::revertColor() {
	if (m_revertColor) m_errorText->setColor(*std::exchange(m_revertColor, std::nullopt));
}

// Not if its screen was closed meanwhile.
bool ErrorTooltip::isSeen() const { return tooltip && m_errorTooltip->getBool("Show"); }

void ErrorTooltip::hideError() {
	if (tooltip) setShown(false);
}

void ErrorTooltip::setShown(bool shown) {
	tooltip = shown;
	m_errorTooltip->setBool("Show", shown);
}

void ErrorTooltip::update() {
	if (!tooltip) return;
	if (!m_isAtButton) findPlace(); // another window may have come to the front, or this one may still be on its way
	if (tooltipLife <= 0) hideError();
	--tooltipLife;
}
