#pragma once

#include <span>
#include <string>

// How somebody plays: when, for how long, and what they make a point of. Whoever it is, the story must go on.
struct Temper {
	static std::span<const Temper> all();
	// The steady one, who comes first, if there is none of that name.
	static const Temper& named(const std::string& name);
	// Whom TARNWICK_GAMER names.
	static const Temper& chosen();

	// On which day a sitting is, both counted from 0.
	int dayOf(int sitting) const { return firstDay + sitting / sittingsADay * daysApart; }

	const char* name = "";
	int sittingsADay = 2; // the last one in the evening
	double minutes = 15;  // each of them
	int firstDay = 0, daysApart = 1;
	bool spendsGold = true;
	bool spendsPocketMoney = false; // in the store
	bool looksForBargains = false;  // and spends money and gems on them first
	bool keepsHeroes = true;
	bool takesAdvice = true; // of marks and of recommendations, and fights more than the story demands
};
