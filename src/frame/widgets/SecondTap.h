#pragma once

#include "engine/assets/TextId.h"
#include "engine/scene/Object.h"

class ErrorTooltip;

// Guards what is costly or can't be undone: the first tap only asks "Are you sure?", and a second one means it, within
// two seconds or as long as a longer question takes to read and answer. One that comes before the question could be
// read, such as the second half of a double click, only asks again. Hiding the screen withdraws the question. Two paws
// on the button show how many of its taps have come, and stay on it for whoever looked away and has to begin again.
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
	// What the second tap will do, where the usual question doesn't say enough.
	void setQuestion(std::string question) { m_writtenQuestion = std::move(question); }
	// Withdraws the question, as when the player has picked something else.
	void disarm();
	bool isArmed() const { return Time::now() < m_deadline; }

private:
	void update() override { countPaws(); }
	void disabled() override { disarm(); }
	bool tapped(const std::string& subject);
	bool isAnswer(const std::string& subject);
	void markButton();
	void countPaws();

	TextId m_question{"Game", "tooltip_trysell"};
	float m_patience = 2; // seconds
	Ref<ErrorTooltip> m_tooltip;
	Ref<Object> m_pawsPrefab;

	std::string m_writtenQuestion;
	std::string m_subject;
	double m_deadline = 0;             // in game time
	double m_asked = 0, m_lastTap = 0; // in unscaled time
	Ref<Object> m_paws;                // on the button that was tapped

	FIELDS(SecondTap, m_question, m_patience, m_tooltip, m_pawsPrefab)
	OPERATIONS(SecondTap, disarm)
};
