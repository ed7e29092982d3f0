#pragma once

#include "core/rewards/RewardEnum.h"

#include <map>
#include <string>

class Formula;

// What the player looks forward to, as the alchemists' and the builders' prices tell.
namespace Wishes {
// Whether the story's next chapter takes the material, or a building that gold alone wouldn't buy.
bool isKept(RewardEnum material);
// Whether somebody whom the chapter can't do without fights a boss, whom only the player's battles end.
bool storyWaitsForBoss();
// Eggs take heroes whom the player has twice, for legends not quite beginners. What the story takes is kept for it.
bool canSpareFor(const Formula& formula);
// Whether an egg that the player doesn't have yet takes that very hero.
bool needs(int heroId);
// Whether one takes a hero that has to be hatched for it.
bool wantsAnother(const std::string& heroType);

// The gold that the player saves for the next building, or for a legend that waits for nothing else.
int goldToSave();
// What the two dearest things cost that gold can still buy: buildings, boxes, eggs, pets and ranks.
int dearestGoals();
// How much of the live season's goods all of its heroes and pets take.
std::map<RewardEnum, int> goodsOfSeason();
} // namespace Wishes
