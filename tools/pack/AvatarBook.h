#pragma once

#include "art/AvatarArtist.h"
#include "avatar/CustomizePart.h"
#include "pack/ToyBook.h"

// Makes all that the game knows of the avatar's parts out of their table, a line or two a design: the catalogue, and
// for each colour of each design an asset with its sprites and templates.
class AvatarBook {
public:
	// The plushies are further items, drawn elsewhere. The marks are those that seasons give to their things.
	AvatarBook(const Source& table, const ToyBook::AvatarItems& plushies, const AvatarArtist& artist,
	           const Source& ultimates, const Source& marks);

	const std::vector<HeroBook::Record>& records() const { return m_records; }
	const std::vector<HeroBook::Picture>& pictures() const { return m_pictures; }
	// Templates of what hangs on limbs, by name.
	const std::vector<std::pair<std::string, Source>>& gear() const { return m_gear; }

private:
	// One colour of a design.
	struct Part {
		CustomizePart kind;
		std::string id, design, shade;
		Source lines; // of the design
		Costume costume;
	};

	void addDesign(CustomizePart kind, const std::string& design, const Source& lines);
	void addTails(const Part& base);
	void addPart(const Part& part);
	void addPlush(const Part& part);
	void addToCatalogue(const Part& part);
	void checkUnlocking(const Part& part, const std::string& unlockableId);
	bool hasMark(const std::string& season) const;
	AvatarDrawing draw(const Part& part) const;
	void addAsset(const Part& part, const AvatarDrawing& drawing);
	std::string addPicture(const Part& part, const HeroSprite& sprite);
	std::string addObject(const Part& part, const std::string& field, const std::vector<AvatarDrawing::Layer>& layers);

	Source m_table;
	const AvatarArtist& m_artist;
	std::vector<std::string> m_ultimates, m_marks;
	std::map<std::pair<std::string, std::string>, std::string> m_unlocked; // parts by their list and what unlocks them
	YAML::Node m_catalogue;
	std::vector<HeroBook::Record> m_records;
	std::vector<HeroBook::Picture> m_pictures;
	std::vector<std::pair<std::string, Source>> m_gear;
};
