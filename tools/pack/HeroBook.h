#pragma once

#include "art/HeroArtist.h"
#include "pack/Source.h"

#include <map>

// Makes all that the game knows of its heroes out of their table, one row a hero, and their drawings: a definition for
// each rank, an outfit and a pack of sprites for each look, the index of all, and the lists that settings have of them.
class HeroBook {
public:
	// `drawings` are the lines by which the artist draws the heroes. The order of the ultimates' names gives their
	// numbers.
	HeroBook(const Source& table, const Source& drawings, const HeroArtist& artist, const Source& ultimates);

	struct Record {
		std::string className, path;
		Source fields;
		Place place;
	};
	const std::vector<Record>& records() const { return m_records; }
	struct Picture {
		std::string path;
		HeroSprite sprite;
		Place place;
	};
	const std::vector<Picture>& pictures() const { return m_pictures; }
	// Templates of what hangs on limbs, by name.
	const std::vector<std::pair<std::string, Source>>& gear() const { return m_gear; }
	// What follows from the table for a record that authors write.
	std::vector<Source::Member> settings(const std::string& className) const;

private:
	using Row = std::map<std::string, Source>;

	void addSkill(const Source& id);
	void addTrait(const Source& id);
	void addHero(const Row& row, const std::vector<HeroLook>& looks);
	std::string addLook(const Row& row, const HeroLook& look);
	void addSprites(const HeroLook& look);
	YAML::Node outfit(const std::string& hero, const std::string& packId) const;
	void addWayToHave(YAML::Node& outfit, const std::string& packId, const Source& way);
	void addUltimate(YAML::Node& owner, const Source& name, const Row& row) const;
	void addRank(const Row& row, int rank, const YAML::Node& outfits);
	void addToLists(const Row& row);
	YAML::Node lists(const std::string& className);
	void add(const std::string& className, const std::string& path, const YAML::Node& fields);
	Source source(const YAML::Node& node) const { return {m_place.file, node}; }

	std::string m_view, m_battleAnimator;
	std::map<std::string, std::string> m_builds; // other views, by hero
	std::map<std::string, Source> m_extraLooks;  // how those are had that no rank brings, until they are added
	std::map<std::string, int> m_ultimates;
	int m_traitCount = 0;
	Place m_place; // of what is being read
	std::vector<Record> m_records;
	std::vector<Picture> m_pictures;
	std::vector<std::pair<std::string, Source>> m_gear;
	std::map<std::string, YAML::Node> m_settings;
};
