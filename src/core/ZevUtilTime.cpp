/*
 * Turns times and numbers into texts and prices, and animates labels and graphics over frames. The
 * text functions take their units and the decimal point from ReadXML. The prices grow in a
 * straight line with the hours left, are rounded up and then kept within limits. The animations
 * are coroutines that change their target once a frame and end on the exact final value.
 */
#include "core/ZevUtil.h"
#include "core/ZevrinTimeWrapper.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Curve.h"
#include "engine/scene/Time.h"
#include "quests/reputation/ReputationSettings.h"

#include <algorithm>
#include <array>
#include <cmath>

// One second past midnight, so it is still the same date but later than the day's beginning.
DateTime ZevUtil::Today() { return DateTime(ZevrinTimeWrapper::Today().ticks() + TimeSpan::perSecond); }

std::string ZevUtil::displayTimespan(TimeSpan span, bool forceSeconds) {
	std::string text;
	const auto add = [&](int amount, const char* unit) {
		text += joined(amount, ReadXML::getString(ReadXML::Game, unit));
	};
	// Units of 0 are left out, and a blank follows each one that is shown.
	const auto addWithBlank = [&](int amount, const char* unit) {
		if (amount <= 0) return;
		add(amount, unit);
		text += ' ';
	};
	addWithBlank(span.days(), "game_day");
	addWithBlank(span.hours(), "game_hour");
	addWithBlank(span.minutes(), "game_minute");
	// Unless forced, seconds give way to hours: 2 h 5 min 7 s ends with the minutes, while 5 min 7
	// s shows both. An empty span shows 0 seconds, but with forceSeconds it gives an empty text.
	const bool showsSeconds =
	    forceSeconds ? span.seconds() > 0 : span.hours() <= 0 && (span.seconds() > 0 || span.minutes() <= 0);
	if (showsSeconds) add(span.seconds(), "game_second");
	return text;
}

// One gem more about every 2.4 hours, up to 80 after eight days.
int ZevUtil::GetMaxGemCost(float hours) {
	// Half an hour or less gives 0.4, which rounds up to 1. Ten hours give 9.5 * 0.4125 + 0.4 =
	// 4.3, so 5, and 192 hours give 79.4, so 80.
	const float price = hours < 0.5f ? 0.4f : (std::min(hours, 192.0f) - 0.5f) * 0.41253263f + 0.4f;
	return std::clamp(static_cast<int>(std::ceil(price)), 1, 80);
}

int ZevUtil::GetMaxGemCostReputation(float hours) {
	const ReputationSettings& settings = ReputationSettings::instance();
	const int least = settings.m_minInstantGemCost, most = settings.m_maxInstantGemCost;
	const float longest = settings.m_hoursToCollectReward;
	// The share of the way from half an hour to the longest wait, from 0 to 1. The longest wait
	// has to be above half an hour, or this would divide by 0 or turn round.
	const float way = std::max(std::min(hours, longest) - 0.5f, 0.0f) / (longest - 0.5f);
	// With limits of 1 and 21 and a longest wait of 10.5 hours, 5.5 hours are half the way: 0.5 *
	// 20 + 0.4 rounds up to 11. The least must not exceed the most, as clamp requires.
	return std::clamp(static_cast<int>(std::ceil(way * static_cast<float>(most - least) + 0.4f)), least, most);
}

std::string ZevUtil::ToRoman(int number) {
	if (number < 0 || number > 3999) {
		Log::error("Zevutil.ToRoman() | Can't input number under 0 or over 3999");
		return "NaN";
	}
	// Sorted from large to small with the subtractive pairs among them, so taking the largest that
	// fits is enough: 1994 becomes M, CM, XC, IV. 0 gives an empty text.
	constexpr std::array<std::pair<int, const char*>, 13> numerals{{{1000, "M"},
	                                                                {900, "CM"},
	                                                                {500, "D"},
	                                                                {400, "CD"},
	                                                                {100, "C"},
	                                                                {90, "XC"},
	                                                                {50, "L"},
	                                                                {40, "XL"},
	                                                                {10, "X"},
	                                                                {9, "IX"},
	                                                                {5, "V"},
	                                                                {4, "IV"},
	                                                                {1, "I"}}};
	std::string text;
	for (const auto& [value, numeral] : numerals) {
		for (; number >= value; number -= value) text += numeral;
	}
	return text;
}

std::string ZevUtil::displayNumber(int number) {
	std::string text = joined(number);
	// The position just after the first digit, so that a minus sign doesn't count as one and no
	// blank follows it.
	const auto first = text.find_first_of("0123456789") + 1;
	// Works from the right, so the positions still to come stay valid: "-1234567" becomes "-1234
	// 567" and then "-1 234 567". "123" is too short for a blank.
	for (auto end = text.size(); end >= first + 3; end -= 3) text.insert(end - 3, " ");
	return text;
}

std::string ZevUtil::withLocalPoint(std::string number) {
	// Only the first point is replaced, and a number without one stays as it is.
	if (const auto at = number.find('.'); at != number.npos)
		number.replace(at, 1, ReadXML::getString(ReadXML::Game, "game_decimalPoint"));
	return number;
}

Task ZevUtil::textAnim(Ref<Label> label, int from, int to, float seconds) {
	const Curve eased;
	for (double time = 0; time < seconds; time += Time::frame()) {
		const float way = eased(static_cast<float>(time / seconds));
		label->setText(displayNumber(static_cast<int>(from + (to - from) * way)));
		co_await nextFrame();
	}
	// The loop stops short of the full time, so the exact target is set here. With a time of 0
	// this is all that happens.
	label->setText(displayNumber(to));
}

namespace {
// Ends when the graphic is gone.
Task fade(Ref<Graphic> graphic, Color a, Color b, float stepSpeed) {
	// The step is per frame, not per second, and has to be above 0 for the loop to end by itself.
	// The graphic is tested after each wait, since it may vanish between frames.
	for (float way = 0; way < 1 && graphic; way += stepSpeed) {
		graphic->setColor(lerp(a, b, way));
		co_await nextFrame();
	}
	// With a step of 0.25 the loop shows 0, 0.25, 0.5 and 0.75; the full colour is set here.
	if (graphic) graphic->setColor(b);
}
} // namespace

Task ZevUtil::colorLerpPingPong(Ref<Graphic> graphic, Color a, Color b, float stepSpeed) {
	co_await fade(graphic, a, b, stepSpeed);
	co_await fade(graphic, b, a, stepSpeed);
	// The second fade sets its last colour without waiting, so this gives it a frame before the
	// caller goes on.
	co_await nextFrame();
}
