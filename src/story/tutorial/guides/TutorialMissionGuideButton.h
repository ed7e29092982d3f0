#pragma once

#include "engine/interface/Button.h"
#include "story/tutorial/guides/TutorialMissionGuide.h"

#include <limits>

// A step that is taken by pressing a button, which is highlighted meanwhile. On a card or a tile, of which there are
// many, it is keyed: the screen tells it what the card shows, and only the right one leads the player.
class TutorialMissionGuideButton : public TutorialMissionGuide {
public:
	void SetKey(const std::string& key) { m_currentKey = key; }
	// For all guides on a card.
	static void SetKey(const Object& card, const std::string& key);

	bool isInReach() const override;
	bool shouldShowHighlight() const { return isAtStep() && isInReach(); }
	// What the pointer says there.
	const TextId& hint() const;
	const std::vector<Ref<Object>>& spares() const { return m_spares; }
	// There is nothing to press yet, only something to watch.
	bool isForWaiting() const { return m_isForWaiting; }

private:
	void started() override;
	void follow() override;
	bool liesAhead() const override { return currentStep() < index(); }
	bool hasItsKey() const;
	void AddHighlight();
	void onButtonPressed();
	void showPopupTutorial();

	Ref<Button> m_button; // the nearest unless set
	TextId m_hint;
	std::vector<Ref<Object>> m_spares; // what it leaves to be seen: the card that the button is on, what it speaks of
	bool m_isForWaiting = false;
	float m_secondsLeft = std::numeric_limits<float>::max(); // until it gives way to the steps before it
	Ref<Object> m_highlightPrefab;                           // may be unset
	Ref<Object> m_highlightParent;                           // the guide's own object unless set
	bool setHighlightAsFirstChild = false;
	bool m_needsKey = false;
	std::string m_key;                // unless set, what the mission is about
	bool m_showPopupTutorial = false; // the first press only shows that
	std::string m_popupTutorialString;

	std::string m_currentKey;
	Ref<Object> m_highlightInstance;
	bool m_expectsPress = false; // as of the last frame: a press may close the window before the guide hears of it

	FIELDS(TutorialMissionGuideButton, m_button, m_hint, m_spares, m_isForWaiting, m_secondsLeft, m_highlightPrefab,
	       m_highlightParent, setHighlightAsFirstChild, m_needsKey, m_key, m_showPopupTutorial, m_popupTutorialString)
};
