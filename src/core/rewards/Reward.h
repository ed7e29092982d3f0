#pragma once

#include "core/rewards/RewardEnum.h"
#include "engine/base/DateTime.h"
#include "engine/data/Fields.h"

class QuestType;

// An amount of one kind that the player gains, with what buffs, traits and the doubling subscription add to it.
struct Reward {
	bool available = true; // whether it is paid: a lost quest withholds most of its rewards
	RewardEnum Type = RewardEnum::Gold;
	float amount = 0;
	// The buff that brought a bonus; for a special hero its box, contract and type id, joined by colons.
	std::string extra;
	float boostAmount = 0;
	float traitAmount = 0;
	float subAmount = 0;
	DateTime takenOn; // the day from whose pool it was taken, if any

	Reward() = default;
	Reward(float amount, RewardEnum type) : Type(type), amount(amount) {}
	Reward(float amount, float trait, float boost, RewardEnum type)
	    : Type(type), amount(amount), boostAmount(boost), traitAmount(trait) {}
	// What a quest pays in gold or experience.
	Reward(const QuestType& quest, RewardEnum type);

	// A copy that will be paid, even if this reward isn't.
	Reward copy() const;
	// So much of all its amounts, as a lost quest pays.
	Reward part(float share) const;

	float getFullAmount() const { return amount + boostAmount + traitAmount + subAmount; }
	float getBaseAmount() const { return amount; }
	bool isBoosted() const { return boostAmount > 0 || traitAmount > 0 || subAmount > 0; }

private:
	void mend() {
		for (float* part : {&amount, &boostAmount, &traitAmount, &subAmount}) {
			Mend::within(*part, -Mend::mostCounted / 4, Mend::mostCounted / 4);
		}
	}

	FIELDS(Reward, available, Type, amount, extra, boostAmount, traitAmount, subAmount, takenOn)
};
