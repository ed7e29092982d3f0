#pragma once

#include "core/rewards/RewardEnum.h"
#include "heroes/definitions/CatOutfit.h"
#include "heroes/definitions/CatSpritePack.h"
#include "heroes/definitions/Skill.h"
#include "heroes/definitions/Trait.h"

class AnimatorController;

// Whether the book of heroes sells a hero: always, never, or once the player had it.
ENUM(DexBuyableCat, Buyable, NonBuyable, Unlockable)

// What a hero is at one of its ranks. Its id is made of the hero and the rank, as in "knight_common1".
class CatType : public Asset {
public:
	CLASS_ENUM(SourceType, NONE, Calendar, Celebrity, Winter, Easter, Egg, Halloween, Lunar, NewYears, Reputation,
	           Summer, Rezaroveze, Valentine, Anniversary)

	std::string typeId = "default";
	std::string baseType = "default";
	std::string evolutionType; // the next rank's definition
	CatSettings::Rank rank = CatSettings::Rank::Common;
	CatSettings::Grade grade = CatSettings::Grade::Common;
	std::vector<Ref<Skill>> skills; // two
	std::vector<Ref<Trait>> traits; // at least one; cards show the first
	float walkingSpeed = 1;
	float runSpeed = 7;
	std::string catInfo; // id of its story, in the sheet Cats
	Ref<Sprite> typeRarityGem;
	RewardEnum m_materialType = RewardEnum::RareMetal; // the embers that it takes to rise in rank
	DexBuyableCat m_buyable = DexBuyableCat::Buyable;
	SourceType m_sourceType = SourceType::NONE;
	std::string m_breedString = "breed_unknown"; // id in the sheet Resources
	int m_ultimateID = 0;
	int m_colorVariant = 0;
	Ref<AnimatorController> m_battleAnimator;
	std::vector<Ref<CatOutfit>> m_outfits;

	// The hero's name as the player reads it. The id may also be that of one of its ranks or looks.
	static const std::string& titleOf(std::string_view hero);
	const std::string& title() const { return titleOf(baseType); }

	// The id of a hero at a rank.
	static std::string idAt(const std::string& hero, CatSettings::Rank rank);
	// What somebody has typed: "knight" or "knight 5" is the hero at its lowest rank.
	static std::string withRank(const std::string& typed);
	// Itself at the next rank; empty at the highest.
	Ref<CatType> next() const;

	// What it can do at this rank: the second skill is learned at the highest one, and traits work from Rare on.
	bool hasLearned(std::size_t skill) const { return skill == 0 || rank == CatSettings::Rank::Epic; }
	bool hasTraits() const { return rank >= CatSettings::Rank::Rare; }
	std::vector<Ref<Skill>> learnedSkills() const;
	std::vector<Ref<Trait>> activeTraits() const;

	// The looks that came with the ranks up to this one. Three serve five ranks: a hero changes its clothes on reaching
	// Common1 and Rare1.
	std::vector<Ref<CatOutfit>> reachedOutfits() const;
	// The last of these, if there is any.
	Ref<CatOutfit> GetCurrentEvolutionOutfit() const;
	// The first look whose sprite pack's id holds this text; else the first of all.
	Ref<CatOutfit> GetOutfitFromName(std::string_view id) const;

	// Fetches the sprites of the present look, or of any other, in the background.
	Ref<RunningTask> getSpritePack(Action<Ref<CatSpritePack>> callback) const;
	Ref<RunningTask> getSpritePack(Action<Ref<CatSpritePack>> callback, const std::string& packId) const;

	FIELDS(CatType, typeId, baseType, evolutionType, rank, grade, skills, traits, walkingSpeed, runSpeed, catInfo,
	       typeRarityGem, m_materialType, m_buyable, m_sourceType, m_breedString, m_ultimateID, m_colorVariant,
	       m_battleAnimator, m_outfits)
};
