/*
 * Turns the table of avatar parts into a catalogue, asset records, pictures and templates, with
 * the whole work done by the constructor. Designs are split into shades, and each shade of a base
 * brings its tails along. A part is first entered and checked in the catalogue, then drawn, and
 * its asset refers to pictures and templates by path. The catalogue's own record is added last,
 * when the parts are in it.
 */
#include "pack/AvatarBook.h"

#include "engine/base/Text.h"
#include "engine/base/Unicode.h"

#include <algorithm>
#include <array>
#include <set>

namespace {
// What a kind of part is called in the table and the catalogue, in the ids that unlock it, and as a class of assets.
struct PartNames {
	const char *list, *word, *className;
};
// The kind's number is the index, so the rows must stand in the order of CustomizePart. A kind
// beyond the last row makes at() throw.
const PartNames& namesOf(CustomizePart kind) {
	static constexpr std::array<PartNames, 6> names{{{"faces", "face", "PlayerCatFace"},
	                                                 {"bases", "base", "PlayerCatBase"},
	                                                 {"tails", "tail", "PlayerCatHair"},
	                                                 {"itemGears", "item", "PlayerCatSpecialItem"},
	                                                 {"outfitGears", "outfit", "PlayerCatOutfit"},
	                                                 {"weapons", "weapon", "PlayerCatWeapon"}}};
	return names.at(static_cast<std::size_t>(kind));
}

// The text under a key; empty when the key is missing.
std::string textOf(const Source& lines, const char* key) {
	const Source value = lines.member(key);
	return value.node().IsDefined() ? value.text() : "";
}
} // namespace

AvatarBook::AvatarBook(const Source& table, const ToyBook::AvatarItems& plushies, const AvatarArtist& artist,
                       const Source& ultimates, const Source& marks)
    : m_table(table), m_artist(artist) {
	// Ultimates and marks are read before the designs, because addToCatalogue checks each design's
	// fields against them.
	for (const Source& row : ultimates.items()) m_ultimates.push_back(row.member("UltimateName").text());
	for (const Source& row : marks.items()) m_marks.push_back(row.member("m_eventID").text());
	using enum CustomizePart;
	// Hair is left out here, since addTails makes the tails together with each shade of a base.
	for (const CustomizePart kind : {Face, Base, Item, Outfit, Weapon}) {
		for (const auto& [design, unused, lines] : table.member(namesOf(kind).list).members()) {
			try {
				addDesign(kind, design, lines);
			} catch (const ContentError&) {
				// Passes on unchanged, while other runtime errors, such as one from drawing, are
				// reported at the design's lines.
				throw;
			} catch (const std::runtime_error& error) {
				lines.fail(error.what());
			}
		}
	}
	for (const auto& [design, lines] : plushies) addPlush({Item, design, design, "", lines, m_artist.costume()});
	m_records.push_back(
	    {"PlayerCatSpriteDatabase", "PlayerCatSpriteDatabase", {table.place().file, m_catalogue}, table.place()});
}

void AvatarBook::addDesign(CustomizePart kind, const std::string& design, const Source& lines) {
	// Without `in` a design is a single part that has the design's name as its id and no shade. A
	// base of this sort gets no tails.
	if (!lines.member("in").node().IsDefined()) return addPart({kind, design, design, "", lines, m_artist.costume()});
	for (const Source& shade : lines.member("in").items()) {
		// Faces take their shades from the eyes, bases from the coats, and items, outfits and
		// weapons from the cloths.
		const char* palette = kind == CustomizePart::Face ? "eyes" : kind == CustomizePart::Base ? "coats" : "cloths";
		const Source colours = m_table.member("shades").member(palette).member(shade.text());
		if (!colours.node().IsDefined()) shade.fail(joined(palette, " have no shade \"", shade.text(), "\""));

		// Design "hat" in shade "red" gets the id "hat_red". Each shade starts from a fresh
		// costume, so the dyes of one don't carry over to the next.
		Part part{kind, joined(design, "_", shade.text()), design, shade.text(), lines, m_artist.costume()};
		part.costume.dye(colours.node());
		part.costume.dye(lines.member("colours").node());
		part.costume.wear(lines.member("wear").node());
		addPart(part);
		if (kind == CustomizePart::Base) addTails(part);
	}
}

// Every base has every tail, in its own coat.
void AvatarBook::addTails(const Part& base) {
	for (const auto& [design, unused, lines] : m_table.member("tails").members()) {
		// The tail starts from a copy of the base's dyed costume, which gives it the same coat.
		// Base "tabby_grey" with tail "curl" makes the id "tabby_grey_curl", while its design
		// stays "curl", as checkUnlocking needs.
		Part tail{CustomizePart::Hair, joined(base.id, "_", design), design, base.shade, lines, base.costume};
		if (lines.member("wear").node().IsDefined()) tail.costume.keepFormOf("tail");
		tail.costume.dye(lines.member("colours").node());
		tail.costume.wear(lines.member("wear").node());
		addPart(tail);
	}
}

void AvatarBook::addPart(const Part& part) {
	// Kittens are listed and checked like other parts, but get no drawing and no asset.
	addToCatalogue(part);
	const bool isKitten = textOf(part.lines, "color") == "Cat";
	if (!isKitten) addAsset(part, draw(part));
}

void AvatarBook::addPlush(const Part& part) {
	addToCatalogue(part);
	const Place place = part.lines.place();
	// The folder is written out because plushies are added as items only. The template has the
	// asset's path with "-itemPrefab" behind it, and no picture is added, only the sprite's name
	// from `plush`.
	const std::string path = "art/avatar/itemGears/" + part.id;
	YAML::Node object, fields;
	object["use"] = "AvatarPlush";
	object["sprite"] = textOf(part.lines, "plush");
	m_gear.emplace_back(path + "-itemPrefab", Source(place.file, object));
	fields["itemPrefab"] = path + "-itemPrefab";
	m_records.push_back({namesOf(part.kind).className, path, {place.file, fields}, place});
}

void AvatarBook::addToCatalogue(const Part& part) {
	const PartNames& names = namesOf(part.kind);
	YAML::Node entry;
	entry["stringID"] = part.id;
	// Shades share their design's name unless `ownNames` is "true". Item "hat_red" is called
	// "Resources/playercat_item_hat" without it and "Resources/playercat_item_hat_red" with it.
	const bool hasOwnName = textOf(part.lines, "ownNames") == "true";
	entry["name"] = joined("Resources/playercat_", names.word, "_", hasOwnName ? part.id : part.design);
	if (!part.shade.empty()) {
		// A shade that isn't listed under `buttons` is entered under its own name.
		const std::string button = textOf(m_table.member("buttons"), part.shade.c_str());
		entry["color"] = button.empty() ? part.shade : button;
	}
	// Kittens are unlocked by their bare id. Parts with no unlockType, or with LevelUp or VIP, get
	// no id here, and others get one such as "playercat_item_hat_red".
	const std::string unlockType = textOf(part.lines, "unlockType");
	if (unlockType == "Cat") {
		entry["unlockableID"] = part.id;
	} else if (!unlockType.empty() && unlockType != "LevelUp" && unlockType != "VIP") {
		entry["unlockableID"] = joined("playercat_", names.word, "_", part.id);
	}

	// These fields only steer this class and stay out of the catalogue. The rest are copied after
	// the computed ones, so a design that gives its own `name`, `color` or `unlockableID` replaces
	// what was worked out above.
	static const std::set<std::string> aboutTheDesign{"in", "wear", "colours", "earsUp", "ownNames", "plush"};
	for (const auto& [field, unused, value] : part.lines.members()) {
		if (field == "specialUltimate" && std::ranges::count(m_ultimates, value.text()) == 0)
			value.fail("there is no such ultimate");
		if (field == "eventID" && !hasMark(value.text()))
			value.fail(joined("EventSettings has no mark for \"", value.text(), "\""));
		if (!aboutTheDesign.contains(field)) entry[field] = value.node();
	}
	// Read back from the entry, since the loop may have put the design's own id there.
	if (entry["unlockableID"] && unlockType != "Cat") checkUnlocking(part, entry["unlockableID"].Scalar());
	m_catalogue[names.list].push_back(entry);
}

// The game looks a new part up by what unlocks it. Only kittens, which come with their heroes, and a tail's other coats
// are told apart.
void AvatarBook::checkUnlocking(const Part& part, const std::string& unlockableId) {
	// Tails are compared by design, so "curl" on two coats may share an id, while two different
	// hats may not. The first part to claim an id stays in the map and later ones are held against
	// it.
	const std::string& found = part.kind == CustomizePart::Hair ? part.design : part.id;
	const auto [other, isNew] = m_unlocked.try_emplace({namesOf(part.kind).list, unlockableId}, found);
	if (!isNew && other->second != found)
		part.lines.fail(joined("\"", unlockableId, "\" unlocks ", other->second, " as well"));
}

// As the game asks for it.
bool AvatarBook::hasMark(const std::string& season) const {
	// A mark need only be somewhere within the season's name: "winter" fits "Winter2". Only the
	// season is turned to lower case, so marks have to be written that way already.
	return std::ranges::any_of(
	    m_marks, [name = Unicode::lowerCase(season)](const std::string& mark) { return name.find(mark) != name.npos; });
}

AvatarDrawing AvatarBook::draw(const Part& part) const {
	switch (part.kind) {
	case CustomizePart::Face:
		return m_artist.face(part.costume);
	case CustomizePart::Base:
		return m_artist.base(part.costume, textOf(part.lines, "earsUp") == "true");
	case CustomizePart::Hair:
		// A tail that wears nothing gets an empty drawing, and so an asset without sprites.
		return part.lines.member("wear").node().IsDefined() ? m_artist.tail(part.costume) : AvatarDrawing();
	case CustomizePart::Item:
		return m_artist.item(part.costume);
	case CustomizePart::Outfit:
		return m_artist.outfit(part.costume);
	default:
		return m_artist.weapon(part.costume);
	}
}

void AvatarBook::addAsset(const Part& part, const AvatarDrawing& drawing) {
	// Made a map from the start, so that a part with an empty drawing still has a map of fields
	// and not a null.
	YAML::Node fields(YAML::NodeType::Map);
	for (const auto& [field, sprite] : drawing.sprites) fields[field] = addPicture(part, sprite);
	for (const auto& [field, layers] : drawing.objects) fields[field] = addObject(part, field, layers);
	// An outfit carries the raised ears as a field of its asset, whereas a base has them drawn in.
	if (part.kind == CustomizePart::Outfit) fields["forceUpwardsEars"] = textOf(part.lines, "earsUp") == "true";

	const PartNames& names = namesOf(part.kind);
	const Place place = part.lines.place();
	m_records.push_back(
	    {names.className, joined("art/avatar/", names.list, "/", part.id), {place.file, fields}, place});
}

std::string AvatarBook::addPicture(const Part& part, const HeroSprite& sprite) {
	const std::string path = joined("art/avatar/", namesOf(part.kind).list, "/", part.id, "-", sprite.name);
	m_pictures.push_back({path, sprite, part.lines.place()});
	return path;
}

// The first layer is the object itself, the others are its children.
std::string AvatarBook::addObject(const Part& part, const std::string& field,
                                  const std::vector<AvatarDrawing::Layer>& layers) {
	YAML::Node object(YAML::NodeType::Map);
	for (std::size_t i = 0; i < layers.size(); ++i) {
		// A YAML node is a handle, so writing to `layer` fills `object` itself. Three layers give
		// the object with the children "Layer1" and "Layer2".
		YAML::Node layer = i == 0 ? object : object[joined("Layer", i)];
		layer["use"] = part.kind == CustomizePart::Item ? "AvatarItem" : "HeroGear";
		layer["sprite"] = addPicture(part, layers[i].sprite);
		layer["order"] = layers[i].order;
	}
	const std::string path = joined("art/avatar/", namesOf(part.kind).list, "/", part.id, "-", field);
	m_gear.emplace_back(path, Source(part.lines.place().file, object));
	return path;
}
