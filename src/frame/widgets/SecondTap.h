#pragma once

#include "engine/assets/TextId.h"
#include "engine/scene/Object.h"

class ErrorTooltip;

// Guards what is costly or can't be undone: the first tap only asks "Sure?", and a second one within two seconds means
// it. The question has three words at most, or it would be gone before it is read. A tap that comes before it could be
// seen, such as the second half of a double click, only asks again. So does one of a hand that has tapped on here since
// something else lay in front, until it rests. Hiding the screen withdraws the question. Two paws on the button show
// how many of its taps have come, and stay on it for whoever looked away and has to begin again.
//
//	Message: {use: ConfirmTooltip}
//	if (m_secondTap->confirms(catID)) SellCat();
class SecondTap : public Component {
public:
	// Call it on each tap, after all other checks. The subject is any numbers and texts that say what the tap is about:
	// a tap about something else asks anew.
	template<class... Subject> bool confirms(const Subject&... subject) {
		return tapped(joined(joined(subject, '\n')...));
	}
	// Withdraws the question, as when the player has picked something else.
	void disarm();
	bool isArmed() const { return Time::now() < m_deadline; }

protected:
	TextId m_question{"Game", "tooltip_trysell"};

private:
	void update() override { countPaws(); }
	void disabled() override { disarm(); }
	bool tapped(const std::string& subject);
	void markButton();
	void countPaws();

	Ref<ErrorTooltip> m_tooltip;
	Ref<Object> m_pawsPrefab;

	std::string m_subject;
	double m_deadline = 0; // in game time
	double m_lastTap = 0;  // in real time
	Ref<Object> m_paws;    // on the button that was tapped

	FIELDS(SecondTap, m_question, m_tooltip, m_pawsPrefab)
	OPERATIONS(SecondTap, disarm)
};
