#pragma once

#include "engine/base/Ref.h"
#include "engine/data/Fields.h"
#include "heroes/CatSettings.h"

class CatType;
class Skill;
class Trait;

// A hero that the player owns: which definition it follows at its present rank, and what is its own: name, look,
// level and the quest that keeps it busy. Also stands for heroes of others, shown without being owned.
class CatData : public Referent {
public:
	CatData() = default;
	// A new hero of the roster.
	CatData(const CatType& type, int catId);
	// A hero that is only shown, and is in no roster.
	CatData(const CatType& type, const std::string& displayName, std::string outfitId);

	int id = 0;            // unique within the roster
	std::string catTypeID; // the definition of its rank, as in "knight_common1"
	std::string outfit;    // id of the sprite pack that it wears; getOutfit() fills it in
	int taskId = 0;        // of the quest task that holds it, 0 when free

	// A hero without a name of its own goes by its default one, which follows the player's language.
	std::string Name();
	void setName(const std::string& name);

	// Those that count at its present rank.
	std::vector<Ref<Skill>> learnedSkills() const;
	std::vector<Ref<Trait>> activeTraits() const;

	int Level() const { return _level; }
	void setLevel(int level) { _level = level; }
	int Exp() const { return _exp; }
	// Climbs as many levels as the experience is worth.
	void setExp(int experience);
	// How far it is to the next level, from 0 to 1.
	float ExpProgression() const;

	CatSettings::Rank Evolution() const;
	// Moves on to the next rank. Whoever calls this chooses the new look and saves.
	void Evolve();

	const std::string& getOutfit();

	std::string described() const override { return joined("hero ", id, " (", catTypeID, ")"); }

private:
	Ref<CatType> type() const;
	void tellOfLevel() const;
	void mend();

	std::string name;
	std::string m_outfit; // where saves of old kept the look
	int _level = 1;
	int _exp = 0;

	FIELDS(CatData, name, id, catTypeID, m_outfit, outfit, _level, _exp, taskId)
};
