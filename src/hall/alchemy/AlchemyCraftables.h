#pragma once

#include "engine/data/Enum.h"

// What alchemists make.
ENUM(AlchemyCraftables, None, Cat, AutoTap_Battle, CatSpeed_Battle_Potion, InstantDamage_Battle, Speed_Potion,
     Diamond_Lens, Gold_Shovel, Forged_Papers, Craftable_RareEmber_Red, Craftable_RareEmber_Green,
     Craftable_RareEmber_Blue, CatOutfit, Wood_Axe, Metal_Pickaxe, Silk_Spool, Learning_Potion, Ember_Lantern,
     Ember_Beacon, Red_Plushi, Pet, Green_Plishi, Blue_Plushi, Craftable_CommonEmber_Red, Craftable_CommonEmber_Green,
     Craftable_CommonEmber_Blue)

// The tabs of the alchemy station.
ENUM(CraftableTab, None, All, BattleItem, GuildItem, CatEgg, PetPlushies)
