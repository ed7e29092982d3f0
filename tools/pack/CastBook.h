#pragma once

#include "art/SpeakerArtist.h"
#include "pack/HeroBook.h"

// Makes the speakers of the dialogs out of the cast's table, a few lines each: an asset with its sprites, and a
// template for what it holds.
class CastBook {
public:
	CastBook(const Source& table, const SpeakerArtist& artist);

	const std::vector<HeroBook::Record>& records() const { return m_records; }
	const std::vector<HeroBook::Picture>& pictures() const { return m_pictures; }
	const std::vector<std::pair<std::string, Source>>& gear() const { return m_gear; }

private:
	YAML::Node addLook(const std::string& speaker, const Source& lines, const SpeakerLook& look);
	std::string addEquipment(const std::string& speaker, const Source& lines, const SpeakerLook::Part& paw);
	std::string addPicture(const std::string& speaker, const Source& lines, const SpeakerLook::Part& part);

	std::vector<HeroBook::Record> m_records;
	std::vector<HeroBook::Picture> m_pictures;
	std::vector<std::pair<std::string, Source>> m_gear;
};
