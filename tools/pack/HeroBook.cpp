/*
 * Turns the heroes' table and drawings into records for skills, traits, outfits, sprite packs and
 * cat types, with their pictures and gear. The constructor first gathers what the rows draw on,
 * then handles the heroes row by row. Drawings and extra looks are taken out of their maps when
 * used, so whatever is left at the end is an error. Lists that span several heroes grow in
 * m_settings and are read through settings().
 */
#include "pack/HeroBook.h"

#include "engine/assets/TextId.h"
#include "engine/base/Text.h"
#include "heroes/book/CateDexSettings.h"

#include <algorithm>
#include <array>

namespace {
// The looks that a rank brings.
const std::map<std::string, std::string> ranksOfLooks{{"common", "Common"}, {"rare", "Common1"}, {"epic", "Rare1"}};

// In the order of their ultimates' colours.
constexpr std::array<std::string_view, 3> emberColors{"Red", "Green", "Blue"};

// Reads a cell as a name of the enum. It counts on fail() not coming back, since there is no value
// to return then.
template<NamedEnum E> E named(const Source& cell) {
	if (const auto value = enumValue<E>(cell.text())) return *value;
	cell.fail(enumNames(E{}).refusal(cell.text()));
}

std::string typeId(const std::string& hero, int rank) {
	return CatType::idAt(hero, static_cast<CatSettings::Rank>(rank));
}

// Stops at an unknown key, so that a misspelt one is reported and not passed over.
void allowOnly(const EnumNames& known, const Source& lines) {
	for (const auto& [name, key, unused] : lines.members()) {
		if (!known.value(name)) key.fail(known.refusal(name));
	}
}

// Each hero must have the three looks that ranks bring. Further looks are allowed here, and
// addLook later asks how they are had.
void checkDrawing(const Source& hero, const Source& lines) {
	static const EnumNames ofHeroes("colours, marks, faces, looks"), ofLooks("wear, colours");
	allowOnly(ofHeroes, lines);
	for (const auto& [look, unused] : ranksOfLooks) {
		if (!lines.member("looks").member(look).node().IsDefined())
			hero.fail(joined("the look \"", look, "\" is missing"));
	}
	for (const auto& [look, key, pieces] : lines.member("looks").members()) allowOnly(ofLooks, pieces);
}

std::vector<HeroLook> looksOf(const Source& hero, const HeroArtist& artist) {
	try {
		return artist.looks(hero.text());
	} catch (const std::runtime_error& error) {
		hero.fail(error.what());
	}
}

bool hasText(const std::string& id) { return TextId::exists({"Skell", id}); }

void requireText(const char* sheet, const std::string& id, const Source& asker) {
	if (!TextId::exists({sheet, id})) asker.fail(joined("there is no text \"", sheet, "/", id, "\""));
}

// "knight_says_1", "knight_says_2" and so on, as far as they go.
void addLines(YAML::Node& list, const std::string& speaker) {
	// Stops at the first gap: with texts 1, 2 and 4 only the first two are added.
	for (int number = 1; hasText(joined(speaker, "_says_", number)); ++number)
		list.push_back(joined(speaker, "_says_", number));
}

void checkSource(const Source& cell) {
	const std::string source = cell.text();
	// Box and Gift are accepted beside the names of SourceType, which is why the refusal adds them
	// to its list.
	if (source == "Box" || source == "Gift" || enumValue<CatType::SourceType>(source)) return;
	cell.fail(joined(enumNames(CatType::SourceType{}).refusal(source), ", Box, Gift"));
}

// None for heroes who don't come with a season.
std::optional<CatType::SourceType> season(const std::string& source) {
	// These three are valid sources but bring no season, so they are sorted out before the enum is
	// asked.
	if (source == "Calendar" || source == "Egg" || source == "Reputation") return {};
	return enumValue<CatType::SourceType>(source);
}
} // namespace

HeroBook::HeroBook(const Source& table, const Source& drawings, const HeroArtist& artist, const Source& ultimates) {
	m_view = table.member("view").text();
	m_battleAnimator = table.member("battleAnimator").text();
	// The size before each insertion is the number, so ultimates count from 0 in the order of
	// their list. addUltimate writes these numbers into the records.
	for (const Source& row : ultimates.items())
		m_ultimates.emplace(row.member("UltimateName").text(), static_cast<int>(m_ultimates.size()));
	for (const Source& skill : table.member("skills").items()) addSkill(skill);
	for (const Source& trait : table.member("traits").items()) addTrait(trait);

	// Holds the drawn heroes that still wait for their row. A row takes its hero out, so a second
	// row for the same hero finds nothing.
	std::map<std::string, Source> drawn;
	for (const auto& [hero, key, lines] : drawings.members()) {
		checkDrawing(key, lines);
		drawn.emplace(hero, key);
	}
	for (const auto& [view, place, heroes] : table.member("builds").members()) {
		for (const Source& hero : heroes.items()) {
			// emplace keeps the first build and tells of a second one. This has to run before the
			// rows, while `drawn` still has all its heroes.
			const bool isNew = m_builds.emplace(hero.text(), view).second;
			if (!isNew || !drawn.contains(hero.text()))
				hero.fail(joined("\"", hero.text(), "\" isn't drawn, or has two builds"));
		}
	}
	// addLook takes an entry out when it meets the look, so those that remain after the rows
	// belong to no drawn look.
	for (const auto& [look, place, way] : table.member("looks").members()) m_extraLooks.emplace(look, way);
	const auto columns = table.member("columns").items();
	for (const Source& line : table.member("rows").items()) {
		// Set before the row is handled, because add() and addSprites() stamp it on what they
		// make.
		m_place = line.place();
		const auto cells = line.items();
		// Cells belong to columns by position alone, so their counts must match.
		if (cells.size() != columns.size()) line.fail(joined("expected ", columns.size(), " cells"));
		Row row;
		for (std::size_t i = 0; i < cells.size(); ++i) row.emplace(columns[i].text(), cells[i]);
		const std::string hero = row["hero"].text();
		const auto drawing = drawn.extract(hero);
		if (!drawing) line.fail(joined("\"", hero, "\" has no looks in art/heroes/heroes.yaml, or stands here twice"));
		addHero(row, looksOf(drawing.mapped(), artist));
	}
	for (const auto& [hero, key] : drawn) key.fail(joined("\"", hero, "\" has no row in data/heroes.yaml"));
	for (const auto& [look, way] : m_extraLooks) way.fail(joined("the look \"", look, "\" isn't drawn"));
	add("CatNameData", "CatNameData", YAML::Node(YAML::NodeType::Map)); // all of it is in the lists
}

void HeroBook::addSkill(const Source& id) {
	requireText("Resources", joined("skill_", id.text()), id);
	YAML::Node skill;
	skill["id"] = id.text();
	skill["sprite"] = "skill-" + id.text();
	add("Skill", "Skills/" + id.text(), skill);
}

void HeroBook::addTrait(const Source& id) {
	for (const char* text : {"_name", "_info"}) requireText("Resources", joined("trait_", id.text(), text), id);
	YAML::Node trait;
	trait["id"] = id.text();
	trait["sprite"] = "trait-" + id.text();
	trait["description"] = joined("trait_", id.text(), "_info");
	// The count goes up with each trait, which keeps them sorted as in the table.
	trait["sortingOrder"] = m_traitCount++;
	add("Trait", "Traits/" + id.text(), trait);
}

void HeroBook::addHero(const Row& row, const std::vector<HeroLook>& looks) {
	const std::string hero = row.at("hero").text();
	checkSource(row.at("source"));
	// Asking for "_says_1" makes sure that addLines finds at least one line for each outfit.
	for (const char* text : {"_name", "_story", "_says_1"}) requireText("Skell", hero + text, row.at("hero"));
	requireText("Resources", "breed_" + row.at("breed").text(), row.at("breed"));
	YAML::Node outfits;
	// Outfits come first because the ranks refer to them by the paths that addLook returns. Each
	// rank gets the same list.
	for (const HeroLook& look : looks) outfits.push_back(addLook(row, look));
	for (int rank = 0; rank <= static_cast<int>(CatSettings::Rank::Epic); ++rank) addRank(row, rank, outfits);
	addToLists(row);
}

// Gives the path of its outfit.
std::string HeroBook::addLook(const Row& row, const HeroLook& look) {
	const Source& hero = row.at("hero");
	YAML::Node fields = outfit(hero.text(), look.id);
	// Cuts off the hero's name and one separator: for "knight" and "knight_rare" it leaves "rare",
	// which gives the evolution "Common1". An id must therefore start with its hero's name and a
	// separator, and substr throws if it is no longer than the name.
	if (const auto rank = ranksOfLooks.find(look.id.substr(hero.text().size() + 1)); rank != ranksOfLooks.end()) {
		fields["evolution"] = rank->second;
	} else if (const auto extra = m_extraLooks.extract(look.id)) {
		addWayToHave(fields, look.id, extra.mapped());
		// Only an extra look can have its own ultimate; it still takes its colour from the hero's
		// row.
		if (const Source own = extra.mapped().member("ultimate"); own.node().IsDefined()) {
			fields["uniqueUltimate"] = true;
			addUltimate(fields, own, row);
		}
	} else {
		hero.fail(joined("no rank brings the look \"", look.id, "\", and `looks` doesn't say how it is had"));
	}
	addSprites(look);
	const std::string path = joined("heroes/outfits/", look.id);
	add("CatOutfit", path, fields);
	return path;
}

void HeroBook::addSprites(const HeroLook& look) {
	const std::string folder = joined("art/heroes/", look.id, "/");
	YAML::Node pack;
	for (const HeroSprite& sprite : look.sprites) {
		m_pictures.push_back({folder + sprite.name, sprite, m_place});
		// Each sprite becomes a picture, but only one named like a field of CatSpritePack is
		// entered in the pack by itself. Others are reached in different ways, as gear sprites are
		// through their templates.
		if (classInfo<CatSpritePack>().field(sprite.name)) pack[sprite.name] = folder + sprite.name;
	}
	pack["typePortrait"] = folder + "portrait";
	for (const HeroExpression& face : look.expressions) {
		YAML::Node expression;
		expression["id"] = face.id;
		expression["eyes"] = folder + face.eyes;
		expression["mouth"] = folder + face.mouth;
		pack["expressions"]["expressions"].push_back(expression);
	}
	for (const HeroGear& piece : look.gear) {
		YAML::Node object;
		object["use"] = "HeroGear";
		object["sprite"] = folder + piece.sprite;
		object["order"] = piece.order;
		m_gear.emplace_back(folder + piece.sprite, source(object));

		std::string limb = piece.limb;
		// Limbs are looked up without underscores, so "front_paw" is sought as "frontpaw". A limb
		// that CatLimb doesn't know makes value() throw.
		std::erase(limb, '_');
		// A piece worn both standing and sitting gets two entries that share one template.
		for (const CatState stance : {CatState::Standing, CatState::Sitting}) {
			if (!(stance == CatState::Standing ? piece.standing : piece.sitting)) continue;
			YAML::Node gear;
			gear["prefab"] = folder + piece.sprite;
			gear["m_catStance"] = enumText(stance);
			gear["m_catLimb"] = enumText(enumValue<CatLimb>(limb, true).value());
			pack["catGear"].push_back(gear);
		}
	}
	add("CatSpritePack", joined(folder, "CatSpritePack_", look.id), pack);
}

YAML::Node HeroBook::outfit(const std::string& hero, const std::string& packId) const {
	YAML::Node outfit, lines;
	// The hero's general lines come before those of the look, such as "knight_says_1" before
	// "knight_rare_says_1".
	addLines(lines, hero);
	addLines(lines, packId);
	const auto build = m_builds.find(hero);
	// A hero not listed under `builds` gets the table's common view.
	outfit["prefab"] = build == m_builds.end() ? m_view : build->second;
	outfit["spritePackID"] = packId;
	if (hasText(packId + "_story")) outfit["catInfo"] = packId + "_story";
	outfit["dialogs"] = lines;
	return outfit;
}

// A look that is sold brings its shop item along.
void HeroBook::addWayToHave(YAML::Node& outfit, const std::string& packId, const Source& way) {
	const auto kind = named<CatOutfit::OutfitType>(way.member("had"));
	outfit["outfitType"] = enumText(kind);
	if (const Source event = way.member("season"); event.node().IsDefined())
		outfit["eventID"] = enumText(named<CatType::SourceType>(event));
	// Other kinds are complete here, and only a look that is sold goes on to need an `item`.
	if (kind != CatOutfit::OutfitType::ShopItem) return;

	if (!way.member("item").node().IsDefined()) way.fail("a look that is sold needs an `item` with its price");
	// Cloned because a plain copy of a node shares its data, and the fields set below would end up
	// in the table as well. They also replace fields of the same name in `item`.
	YAML::Node item = YAML::Clone(way.member("item").node());
	item["productType"] = "Permanent";
	item["notificationType"] = "CatOutfit";
	item["catID"] = packId;
	item["imagePrefab"] = "HeroPicture";
	item["popupPrefab"] = "HeroPreview";
	add("ShopItem", "ShopItems/looks/outfit_" + packId, item);
}

// For the hero or one of its looks, in the colour of the hero's embers.
void HeroBook::addUltimate(YAML::Node& owner, const Source& name, const Row& row) const {
	const auto ultimate = m_ultimates.find(name.text());
	if (ultimate == m_ultimates.end()) name.fail("there is no such ultimate");
	const auto color = std::ranges::find(emberColors, row.at("ember").text());
	if (color == emberColors.end()) row.at("ember").fail("embers are Red, Green or Blue");
	owner["m_ultimateID"] = ultimate->second;
	// The place in emberColors is the variant: Red is 0, Green 1 and Blue 2.
	owner["m_colorVariant"] = static_cast<int>(color - emberColors.begin());
}

void HeroBook::addRank(const Row& row, int rank, const YAML::Node& outfits) {
	const std::string hero = row.at("hero").text(), origin = row.at("source").text(), ember = row.at("ember").text();
	const auto grade = named<CatSettings::Grade>(row.at("grade"));
	const auto skills = row.at("skills").items();
	if (skills.size() != 2) row.at("skills").fail("expected two skills");

	YAML::Node type;
	type["typeId"] = typeId(hero, rank);
	type["baseType"] = hero;
	// Each rank names the next as its evolution; Epic is the last and has none.
	if (rank < static_cast<int>(CatSettings::Rank::Epic)) type["evolutionType"] = typeId(hero, rank + 1);
	type["rank"] = rank;
	type["grade"] = enumText(grade);
	for (const Source& skill : skills) type["skills"].push_back("Skills/" + skill.text());
	type["traits"].push_back("Traits/" + row.at("trait").text());
	type["walkingSpeed"] = row.at("pace").number();
	// A pace of 2 walks at 2 and runs at 14.
	type["runSpeed"] = row.at("pace").number() * 7;
	type["catInfo"] = hero + "_story";
	type["typeRarityGem"] = "rarity-" + std::string(enumText(grade));
	// A red ember gives "SoulRed" for a Common hero and "SoulRedRare" for any higher grade.
	type["m_materialType"] = joined("Soul", ember, grade == CatSettings::Grade::Common ? "" : "Rare");
	// Whatever is neither Box nor Calendar can be unlocked, gifts and season heroes included.
	type["m_buyable"] = enumText(origin == "Box"        ? DexBuyableCat::Buyable
	                             : origin == "Calendar" ? DexBuyableCat::NonBuyable
	                                                    : DexBuyableCat::Unlockable);
	// Box and Gift are left out, being the two that checkSource accepts beside the enum's names.
	if (origin != "Box" && origin != "Gift") type["m_sourceType"] = row.at("source").node();
	type["m_breedString"] = "breed_" + row.at("breed").text();
	addUltimate(type, row.at("ultimate"), row);
	type["m_battleAnimator"] = m_battleAnimator;
	type["m_outfits"] = outfits;
	add("CatType", "heroes/" + typeId(hero, rank), type);
}

void HeroBook::addToLists(const Row& row) {
	const std::string hero = row.at("hero").text(), origin = row.at("source").text(), grade = row.at("grade").text();
	const std::string first = typeId(hero, 0);

	// The node shares its data with m_settings, so what is pushed here stays there.
	YAML::Node index = lists("CatNameData");
	for (int rank = 0; rank <= static_cast<int>(CatSettings::Rank::Epic); ++rank)
		index["m_typeIds"].push_back(typeId(hero, rank));
	// Only the first rank is listed by grade: "Rare" leads to the list "m_rareCats".
	index[joined("m_", static_cast<char>(std::tolower(grade.front())), grade.substr(1), "Cats")].push_back(first);

	YAML::Node economy = lists("GarrisonSettings");
	if (origin == "Calendar") economy["m_calendarCats"].push_back(first);
	// Boxes hold the plain box heroes, under "NONE", and those of a season, under its name. Heroes
	// from Calendar, Egg, Reputation or Gift don't get in.
	if (origin == "Box" || season(origin)) {
		YAML::Node entry;
		entry["catID"] = first;
		entry["eventID"] = origin == "Box" ? "NONE" : origin;
		economy["m_eventCatsInBoxes"].push_back(entry);
	}

	YAML::Node book = lists("CateDexSettings");
	// A season decides the tab first, then Egg. Other heroes go to the tab whose number is that of
	// their grade.
	const int tab = season(origin)    ? CateDexSettings::tabOf(*season(origin))
	                : origin == "Egg" ? static_cast<int>(CateDexSettings::DexTabs::Craftable)
	                                  : static_cast<int>(named<CatSettings::Grade>(row.at("grade")));
	// Fills up with empty tabs until the wanted one exists: for tab 2 in an empty book it adds 0,
	// 1 and 2. Writing further past the end would make yaml-cpp turn the list into a map.
	while (static_cast<int>(book["m_tabLists"].size()) <= tab)
		book["m_tabLists"].push_back(YAML::Node(YAML::NodeType::Map));
	book["m_tabLists"][tab]["m_catTypes"].push_back(hero);
}

YAML::Node HeroBook::lists(const std::string& className) {
	// Makes an empty map at the first request and later gives the same one again, so rows add to
	// one another's lists.
	return m_settings.try_emplace(className, YAML::NodeType::Map).first->second;
}

void HeroBook::add(const std::string& className, const std::string& path, const YAML::Node& fields) {
	m_records.push_back({className, path, source(fields), m_place});
}

std::vector<Source::Member> HeroBook::settings(const std::string& className) const {
	const auto found = m_settings.find(className);
	// A class that no row has added to gives an empty list and not an error.
	return found == m_settings.end() ? std::vector<Source::Member>() : source(found->second).members();
}
