#pragma once

#include <string>

// How many heroes the player may own: pages that gems buy, single places that are given away, and what VIP levels add.
// Code that grants a hero asks here first.
class IceboxLimit {
public:
	// Whether there is no place for one more hero, after giving up some.
	bool IsNextCatOverLimit(int subModifier) const;
	int CatAmount() const;
	int MaxLimit() const;
	// Both as a label shows them, mostly with what VIP adds in green: "30/32+8".
	std::string text(bool showsVipPlaces = true) const;

	void increaseIceboxLimitByOne();
	// A hero who is given away always fits: a full roster gets one more place.
	void makeRoomForGift();
	// The caller has been paid.
	void increaseIceboxLimitByPage();
	static constexpr int heroesOnAPage = 8;

	// The next page that can be bought, counted from 0, and its price in gems; 9999 when there is none.
	int getUpgradeIndex() const;
	int getUpgradePrice() const;

	// Makes room for the heroes that a player already has, once.
	void SetStartLimit();

private:
	int vipPlaces() const;

	static constexpr int noUpgrade = 9999;
};
