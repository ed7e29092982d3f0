/*
 * Writes the time left into a label. Each countdown, and stopping too, goes through follow, which
 * stores the function and writes at once. From then on update rewrites the label when the whole
 * second changes, while tick writes the end and calls the ended action.
 */
#include "frame/widgets/CountdownLabel.h"

#include "core/ExternalTimer.h"
#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Label.h"
#include "frame/widgets/WhileShown.h"

#include <cmath>

LISTED(CountdownLabel)

void CountdownLabel::countTo(DateTime end, Action<> ended) {
	follow([end] { return end - ZevrinTimeWrapper::Now(); }, std::move(ended));
}

void CountdownLabel::follow(std::function<TimeSpan()> timeLeft, Action<> ended) {
	m_timeLeft = std::move(timeLeft);
	m_ended = std::move(ended);
	write();
}

// An empty function makes write clear the label and tick return early; the old action is dropped
// with it.
void CountdownLabel::stop() { follow({}); }

void CountdownLabel::enabled() {
	WhileShown::listen(object(), ExternalTimer::OnTimerTick, this, &CountdownLabel::tick);
	if (m_timeLeft) write();
}

// Ticks come late where the game runs slowly, and two countdowns to the same end would differ. Only the end itself
// waits for its tick.
void CountdownLabel::update() {
	const double seconds = m_timeLeft ? secondsLeft() : 0;
	if (seconds > 0 && seconds != m_writtenSeconds) write();
}

void CountdownLabel::tick() {
	if (!m_timeLeft) return;
	write();
	// The action is taken out before it runs, so it is called once, and a countdown that it starts
	// here keeps its own action.
	if (m_timeLeft() <= TimeSpan()) std::exchange(m_ended, {})();
}

void CountdownLabel::write() {
	m_writtenSeconds = m_timeLeft ? secondsLeft() : 0;
	find<Label>()->setText(m_timeLeft ? text() : "");
}

// "0s" would promise too much.
double CountdownLabel::secondsLeft() const { return std::ceil(m_timeLeft().totalSeconds()); }

std::string CountdownLabel::text() const {
	const double seconds = secondsLeft();
	// Seconds are rounded up, so 0.2 still counts as 1 and this is reached only when no time is
	// left.
	if (seconds <= 0) return m_endText.empty() ? "" : ReadXML::getString(m_endText);
	TimeSpan left = TimeSpan::fromSeconds(seconds);
	const bool isRounded = m_isShort && left.days() > 0;
	// With 1 day, 5 hours and 20 minutes left, 29.33 hours become 29, so minutes and seconds are
	// zero.
	if (isRounded) left = TimeSpan::fromHours(std::floor(left.totalHours()));
	std::string time = ZevUtil::displayTimespan(left, m_forceSeconds || isRounded); // which leaves out "0s"
	if (time.ends_with(' ')) time.pop_back();
	return m_text.empty() ? time : filled(ReadXML::getString(m_text), time);
}
