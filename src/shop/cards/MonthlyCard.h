#pragma once

#include "engine/base/DateTime.h"

// Counts the days of a card that pays once a day for a month. It works on the two fields that the player's record has
// for each card. Every midnight adds a day to collect, and days that were missed wait.
class MonthlyCard {
public:
	static constexpr int length = 30; // in days

	MonthlyCard(DateTime& lastTime, int& dayAmount) : m_lastTime(lastTime), m_dayAmount(dayAmount) {}

	// The first day's share waits at once.
	void begin();
	int daysLeft() const { return m_dayAmount; }
	int daysClaimed() const { return length - m_dayAmount; }
	int daysCollectable() const;
	// Counts one day as paid. False when none is due.
	bool takeDay();

private:
	DateTime& m_lastTime;
	int& m_dayAmount;
};
