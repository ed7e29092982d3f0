#pragma once

#include "avatar/CustomizePart.h"
#include "core/rewards/Reward.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextId.h"
#include "engine/draw/Sprite.h"

// The wheel of a season: what it may hold, and what turning it costs.
class EventRouletteSettings : public Asset {
public:
	// One of the things that the wheel can stop at: a part of the avatar, or all of the rewards.
	struct BundleReward {
		bool isOutfit = false;
		std::vector<Reward> rewards; // the first one decides how it is shown
		Ref<Sprite> displaySprite;
		CustomizePart partType = CustomizePart::Face;
		std::string partUnlockId;

		// A reward's `extra` is the hero's type, or the shop item of the look.
		bool isHero() const { return !isOutfit && rewards.front().Type == RewardEnum::SpecialCat; }
		bool isLook() const { return !isOutfit && rewards.front().Type == RewardEnum::CatOutfit; }
		// Under which a part or a look is remembered as bought; empty for all else.
		std::string unlockId() const { return isLook() ? rewards.front().extra : partUnlockId; }

		FIELDS(BundleReward, isOutfit, rewards, displaySprite, partType, partUnlockId)
	};
	// What the day may put on the wheel, likelier with more tickets. One of the rewards is then really there.
	struct Bundle {
		TextId xmlID; // what the list of all prizes calls it
		int tickets = 5;
		std::vector<BundleReward> rewards;

		FIELDS(Bundle, xmlID, tickets, rewards)
	};
	// Where a prize stands in its event's list.
	struct Place {
		int bundle = 0, reward = 0;

		bool operator==(const Place&) const = default;
	};
	// An event's. An unclaimed prize is saved by its place here, so new ones go to the end.
	struct BundleList {
		std::string eventID;
		int rewardsPerDay = 10;
		Reward playerPartDuplicateReward; // in place of something that the player has already
		std::vector<Bundle> bundles;

		// What is on the wheel. It depends on the player, the day and the rerolls, and on nothing else.
		std::vector<Place> pool() const;
		// The places of the pool's bundles, in the order of the draw.
		std::vector<int> GetCurrentRewardBundles() const;
		std::vector<int> GetAllRewardBundleTickets() const;
		int GetTotalRewardBundleTickets() const;
		// Null for a place that isn't in this list.
		const BundleReward* at(Place place) const;

		FIELDS(BundleList, eventID, rewardsPerDay, playerPartDuplicateReward, bundles)
	};

	static const EventRouletteSettings& instance() { return Assets::settings<EventRouletteSettings>(); }

	// Null for an event without a wheel.
	const BundleList* getBundle(std::string_view eventID) const;
	const BundleList* getCurrentEventBundle() const;
	// A bundle's colour, by its share of all tickets.
	Color getColorFromChance(float chance) const;
	// The gems for the next reroll. Those that tickets paid for don't make it dearer.
	int rerollPrice() const;

	Ref<Sprite> tabIcon;
	int automaticRerollDelay = 2; // days until new prizes come by themselves
	int goldCostDelay = 4;        // days until it can be paid with gold again
	int maxGemCost = 25, gemCostModifier = 5;
	Color commonColor, rareColor, epicColor;
	float commonChance = 0, rareChance = 0;
	std::vector<BundleList> bundleLists;

	FIELDS(EventRouletteSettings, tabIcon, automaticRerollDelay, goldCostDelay, maxGemCost, gemCostModifier,
	       commonColor, rareColor, epicColor, commonChance, rareChance, bundleLists)
};
