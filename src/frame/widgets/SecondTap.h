#pragma once

#include "engine/assets/TextId.h"
#include "engine/scene/Component.h"

class ErrorTooltip;

// Guards what is costly or can't be undone: the first tap only asks "Are you sure?", and a second one within two
// seconds means it. Hiding the screen withdraws the question.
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

private:
	void disabled() override { disarm(); }
	bool tapped(const std::string& subject);

	TextId m_question{"Game", "tooltip_trysell"};
	Ref<ErrorTooltip> m_tooltip;

	std::string m_subject;
	double m_deadline = 0; // in game time

	FIELDS(SecondTap, m_question, m_tooltip)
	OPERATIONS(SecondTap, disarm)
};
