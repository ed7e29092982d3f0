#pragma once

// The card that brings gems every day for a month.
class GemMonthlyCardManager {
public:
	static inline bool openMenuAuto = false; // it was just bought: its menu opens by itself
};
