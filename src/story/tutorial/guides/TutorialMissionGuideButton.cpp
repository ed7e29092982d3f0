/*
 * Leads the player to a button and takes the step when it is pressed. In each frame, follow works
 * out whether a press is expected, fits the highlight to that and keeps the answer for
 * onButtonPressed. On cards, the key set from outside decides whether this is the right one.
 */
#include "story/tutorial/guides/TutorialMissionGuideButton.h"

#include "core/Player.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"
#include "story/tutorial/popups/InstantiatorPopupTutorial.h"

LISTED(TutorialMissionGuideButton)

void TutorialMissionGuideButton::SetKey(const Object& card, const std::string& key) {
	if (!TutorialMissionManagerIngame::tutorialInstance()) return;
	for (const auto& guide : card.findAllBelow<TutorialMissionGuideButton>()) guide->SetKey(key);
}

void TutorialMissionGuideButton::started() {
	// A guide for waiting has no press to hear, so it isn't tied to a button.
	if (m_isForWaiting || !TutorialMissionManagerIngame::tutorialInstance()) return;
	if (!m_button) m_button = object()->findAbove<Button>();
	if (m_button) m_button->OnClick.add(this, &TutorialMissionGuideButton::onButtonPressed);
}

bool TutorialMissionGuideButton::hasItsKey() const {
	// A guide with no m_key of its own asks the mission whether the card's key is what it is
	// about.
	return !m_needsKey || (m_key.empty() ? mission().isAbout(m_currentKey) : m_currentKey == m_key);
}

bool TutorialMissionGuideButton::isInReach() const {
	// A guide without a button passes the last test, and needs only to be shown.
	return m_secondsLeft > 0 && hasItsKey() && isBeforeThePlayer(*object()) &&
	       (!m_button || m_button->isInteractable());
}

const TextId& TutorialMissionGuideButton::hint() const {
	const auto& hints = mission().missionResource->m_hints;
	const auto own = hints.find(guideId());
	return own == hints.end() ? m_hint : own->second;
}

void TutorialMissionGuideButton::follow() {
	// Time runs only while the step is due and in reach: of 5 seconds, two visits of 2 leave 1. At
	// zero isInReach turns false, and nothing here refills it. The default is so large that a
	// frame's time is lost in rounding, so it doesn't run out.
	if (isAtStep() && isInReach()) m_secondsLeft -= static_cast<float>(Time::frame());
	m_expectsPress = shouldShowHighlight();
	if (m_expectsPress) AddHighlight();
	// The copy is kept and only switched off, ready for when the step is due again.
	if (m_highlightInstance) m_highlightInstance->setActive(m_expectsPress);

	if (!m_showPopupTutorial || !m_button) return;
	const Action<> explain(this, &TutorialMissionGuideButton::showPopupTutorial);
	const bool isDue =
	    m_expectsPress && !Player::instance().tutManager.HasCompletedPopupTutorial(m_popupTutorialString);
	// Once the popup counts as completed the override comes off, and the next press reaches
	// OnClick and takes the step.
	isDue ? m_button->addOverride(explain) : m_button->removeOverride(explain);
}

void TutorialMissionGuideButton::AddHighlight() {
	if (m_highlightInstance || !m_highlightPrefab) return;
	m_highlightInstance = copy(m_highlightPrefab, m_highlightParent ? m_highlightParent : object());
	if (setHighlightAsFirstChild) m_highlightInstance->setFirstSibling();
}

void TutorialMissionGuideButton::onButtonPressed() {
	// Clearing the flag makes a second press in the same frame count for nothing, until follow
	// expects one again.
	if (std::exchange(m_expectsPress, false)) triggerGuide();
}

void TutorialMissionGuideButton::showPopupTutorial() {
	InstantiatorPopupTutorial::instance().Show(m_popupTutorialString);
}
