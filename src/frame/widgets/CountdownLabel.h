#pragma once

#include "engine/assets/TextId.h"
#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"

// Keeps the label of its object telling how long it is until something happens, such as "New quests in 4m 30s". It
// rests while it is hidden and is right again as soon as it is seen.
//
//	Reset: {use: Countdown, text: Game/menu_resets_in}
//	m_reset->countTo(nextResetTime, {this, &DailyQuestMenu::Refresh});
class CountdownLabel : public Component {
public:
	// Each call replaces the countdown before it. `ended` is called once, with the first tick at which the label is
	// seen and no time is left; never from within this call.
	void countTo(DateTime end, Action<> ended = {});
	// For an end that moves, as that of a quest which a battle shortens. The function is asked in each frame.
	void follow(std::function<TimeSpan()> timeLeft, Action<> ended = {});
	// Leaves the label empty.
	void stop();

private:
	void enabled() override;
	void update() override;
	void tick();
	void write();
	double secondsLeft() const;
	std::string text() const;

	TextId m_text;               // has a {0} for the time
	TextId m_endText;            // when no time is left; without one the label is empty then
	bool m_forceSeconds = false; // also beside hours
	bool m_isShort = false;      // days and hours are enough while there are days left

	std::function<TimeSpan()> m_timeLeft;
	double m_writtenSeconds = 0;
	Action<> m_ended;

	FIELDS(CountdownLabel, m_text, m_endText, m_forceSeconds, m_isShort)
};
