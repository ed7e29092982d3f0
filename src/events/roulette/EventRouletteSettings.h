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

		FIELDS(BundleReward, isOutfit, rewards, displaySprite, partType, partUnlockId)
	};
	// What the day may put on the wheel, likelier with more tickets. One of the rewards is then really there.
	struct Bundle {
		TextId xmlID; // what the list of all prizes calls it
		int tickets = 5;
		std::vector<BundleReward> rewards;

		FIELDS(Bundle, xmlID, tickets, rewards)
	};
	// An event's. An unclaimed prize is saved by its place here, so new ones go to the end.
	struct BundleList {
		std::string eventID;
		int rewardsPerDay = 10;
		Reward playerPartDuplicateReward; // in place of something that the player has already
		std::vector<Bundle> bundles;

		FIELDS(BundleList, eventID, rewardsPerDay, playerPartDuplicateReward, bundles)
	};

	static const EventRouletteSettings& instance() { return Assets::settings<EventRouletteSettings>(); }

	// Null for an event without a wheel.
	const BundleList* getBundle(std::string_view eventID) const;
	const BundleList* getCurrentEventBundle() const;
	// A bundle's colour, by its share of all tickets.
	Color getColorFromChance(float chance) const;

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
