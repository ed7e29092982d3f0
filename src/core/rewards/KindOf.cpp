/*
 * Translates the currency and item names of the shop and the alchemists into RewardEnum through
 * one fixed table for each overload. The overloads share kindIn, which answers NONE for a name
 * without an entry, so callers have to expect NONE. A new enum value gets that answer too until it
 * is added to its table.
 */
#include "core/rewards/KindOf.h"

#include <map>

namespace {
// Uses find because operator[] can't be used on a const map, and would add missing names to
// another one.
template<class Name> RewardEnum kindIn(const std::map<Name, RewardEnum>& kinds, Name name) {
	const auto kind = kinds.find(name);
	return kind == kinds.end() ? RewardEnum::NONE : kind->second;
}
} // namespace

RewardEnum kindOf(CurrencyType sold) {
	using enum CurrencyType;
	// Built at the first call and kept, as the tables of the other overloads are.
	static const std::map<CurrencyType, RewardEnum> kinds{
	    {Gold, RewardEnum::Gold},
	    {Gems, RewardEnum::Gem},
	    {RedCommonSoul, RewardEnum::SoulRed},
	    {RedRareSoul, RewardEnum::SoulRedRare},
	    {GreenCommonSoul, RewardEnum::SoulGreen},
	    {GreenRareSoul, RewardEnum::SoulGreenRare},
	    {BlueCommonSoul, RewardEnum::SoulBlue},
	    {BlueRareSoul, RewardEnum::SoulBlueRare},
	};
	return kindIn(kinds, sold);
}

RewardEnum kindOf(ShopItem::Currency price) {
	using enum ShopItem::Currency;
	// Basic and Double both lead to Gold, so the price's own currency can't be told from the
	// result.
	static const std::map<ShopItem::Currency, RewardEnum> kinds{
	    {Basic, RewardEnum::Gold},
	    {Double, RewardEnum::Gold},
	    {Premium, RewardEnum::Gem},
	    {Honor, RewardEnum::HonorToken},
	};
	return kindIn(kinds, price);
}

RewardEnum kindOf(AlchemyCraftables craftable) {
	using enum AlchemyCraftables;
	// Covers the embers, which are the souls of the garrison, and the plushies. Other craftables
	// come out as NONE.
	static const std::map<AlchemyCraftables, RewardEnum> kinds{
	    {Craftable_CommonEmber_Red, RewardEnum::SoulRed},
	    {Craftable_RareEmber_Red, RewardEnum::SoulRedRare},
	    {Craftable_CommonEmber_Green, RewardEnum::SoulGreen},
	    {Craftable_RareEmber_Green, RewardEnum::SoulGreenRare},
	    {Craftable_CommonEmber_Blue, RewardEnum::SoulBlue},
	    {Craftable_RareEmber_Blue, RewardEnum::SoulBlueRare},
	    {Red_Plushi, RewardEnum::Red_Plushi},
	    {Green_Plishi, RewardEnum::Green_Plushi},
	    {Blue_Plushi, RewardEnum::Blue_Plushi},
	};
	return kindIn(kinds, craftable);
}
