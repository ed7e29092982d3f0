#pragma once

#include "engine/base/Event.h"

// How many heroes the player may own: pages that gems buy, single places that are given away, and what VIP levels add.
// Code that grants a hero asks here first.
class IceboxLimit {
public:
	// Whether there is no place for one more hero, after giving up some.
	bool IsNextCatOverLimit(int subModifier) const;
	int CatAmount() const;
	int MaxLimit() const;
	// What the player's VIP level adds to that.
	int vipPlaces() const;

	void increaseIceboxLimitByOne(const Action<>& callback = {});
	// A hero who is given away always fits: a full roster gets one more place.
	void makeRoomForGift();
	// The caller has been paid.
	void increaseIceboxLimitByPage(const Action<>& callback = {});

	// The next page that can be bought, counted from 0, and its price in gems; 9999 when there is none.
	int getUpgradeIndex() const;
	int getUpgradePrice() const;
	static constexpr int getPageAmount() { return m_catsPerPage; }

	// Makes room for the heroes that a player already has, once.
	void SetStartLimit();

private:
	static constexpr int m_catsPerPage = 8;
	static constexpr int m_noUpgrade = 9999;
};
