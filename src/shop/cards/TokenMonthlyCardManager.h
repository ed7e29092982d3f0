#pragma once

// The card that brings guild tokens every day for a month.
class TokenMonthlyCardManager {
public:
	static inline bool openMenuAuto = false; // it was just bought: its menu opens by itself
};
