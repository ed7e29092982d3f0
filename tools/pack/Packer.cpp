/*
 * Turns a folder of content into the bundles that the game loads. run() goes through its steps in
 * order; they read drawings, sounds, texts, tables and templates and hand each result to add(),
 * which gathers it in m_assets and remembers its origin in m_known. The assets are then shared out
 * among bundles, written to a folder beside the output and loaded from there, and only if nothing
 * complains does that folder replace the old output. Problems are collected in m_errors with the
 * place in the content to which they belong. addScreens() makes a single bundle of additional
 * templates in the same way, on top of a finished output.
 */
#include "pack/Packer.h"

#include "art/HeroArtist.h"
#include "core/texts/Languages.h"
#include "engine/animate/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/assets/TextFile.h"
#include "engine/assets/TextId.h"
#include "engine/base/Files.h"
#include "engine/base/Sha256.h"
#include "engine/draw/Drawing.h"
#include "pack/AvatarBook.h"
#include "pack/CastBook.h"
#include "pack/ToyBook.h"
#include "quests/StoryQuestType.h"
#include "services/delivery/BundleList.h"

#include <algorithm>
#include <ranges>

namespace {
// The bundle for all assets that no path in bundles.yaml claims. It lies beside the "delivery"
// folder, not in it, and isn't in the list of bundles.
constexpr std::string_view builtIn = "resources";
constexpr std::string_view heroTable = "data/heroes.yaml", avatarTable = "data/avatar.yaml";
constexpr std::string_view castTable = "art/story/cast.yaml", dialogWords = "dialogs/words.yaml";

std::string fileText(const std::filesystem::path& file) {
	const auto text = Files::read(file);
	if (!text) throw std::runtime_error(joined("can't read ", file.string()));
	return *text;
}

// A sprite's content: a line about it, then its drawing.
std::string spriteContent(std::string_view about, std::string_view svg) { return joined("{", about, "}\n", svg); }

bool showsAnything(const Drawing& drawing) {
	constexpr float coarse = 64; // pixels
	if (drawing.empty()) return false;
	// Drawn small to save time, but never enlarged: 256 by 128 is scaled by 0.25 to 64 by 32,
	// while 32 by 32 keeps its size. One pixel that isn't fully transparent is enough.
	const Picture picture = drawing.picture(std::min(coarse / std::max(drawing.size().x, drawing.size().y), 1.0f));
	for (int y = 0; y < picture.height(); ++y)
		for (int x = 0; x < picture.width(); ++x)
			if (picture.at(x, y).a > 0) return true;
	return false;
}

// What a translation must keep: {0}, [VAL], <b>.
std::vector<std::string> marksOf(std::string_view text) {
	constexpr std::string_view opening = "{[<", closing = "}]>";
	std::vector<std::string> marks;
	// The search goes on right behind the opening sign, so marks inside others count too: "[{0}]"
	// gives "[{0}]" and "{0}". A sign that is never closed is no mark.
	for (auto at = text.find_first_of(opening); at != text.npos; at = text.find_first_of(opening, at + 1)) {
		const auto end = text.find(closing[opening.find(text[at])], at);
		if (end != text.npos) marks.emplace_back(text.substr(at, end + 1 - at));
	}
	// Sorted, so that a translation may move its marks about, though it has to keep each as often
	// as the original has it.
	std::ranges::sort(marks);
	return marks;
}

// French sets a space before these signs, and a line may not begin with them. Smileys are no such signs.
bool hasLooseFrenchSign(std::string_view text) {
	// These hold ordinary spaces, so a text with no-break spaces passes. The colon needs a space
	// behind it as well, or " :)" would count.
	for (const std::string_view sign : {" !", " ?", " ;", " %", " »", "« ", " : "}) {
		if (text.find(sign) != text.npos) return true;
	}
	// At the end of a text no space follows the colon, so the search above can't find it there.
	return text.ends_with(" :");
}

// Whether somebody reads a file of that name there: the packer, or people and their editors.
bool isRead(const std::filesystem::path& file) {
	// Files that the rules below would refuse: a folder's usual endings don't cover them, or they
	// lie in no folder at all.
	static const std::set<std::filesystem::path> single{"bundles.yaml", "art/heroes/heroes.yaml", "art/heroes/rig.yaml",
	                                                    castTable};
	static const std::map<std::filesystem::path, std::set<std::filesystem::path>> endings{
	    {"animations", {".yaml"}}, {"art", {".svg"}},   {"data", {".yaml"}},      {"dialogs", {".yaml"}},
	    {"scenes", {".yaml"}},     {"text", {".yaml"}}, {"templates", {".yaml"}}, {"sound", {".ogg", ".wav"}}};
	const std::string name = file.filename();
	if (name == "README.md" || name.starts_with('.') || name.ends_with('~') || single.contains(file)) return true;
	const auto folder = *file.begin();
	if (folder == "art" && name == "sprites.yaml") return true;
	// The folder below "text" has to be a language that the game knows. A file that lies directly
	// in "text" fails here too, unless its whole name is that of a language.
	if (folder == "text" && !enumValue<Languages>(std::next(file.begin())->string())) return false;
	return endings.contains(folder) && endings.at(folder).contains(file.extension());
}

// Data say how much, how many and how long. Below zero, a price would pay and a reward would cost something.
void demandAmounts(const Source& source, const std::string& name = "") {
	static const std::set<std::string_view> mayBeNegative{"bonsuGold", "bonusExp", "m_priorityOrder", "m_properties"};
	// This lets the whole value pass, with everything inside it, not just a single number.
	if (mayBeNegative.contains(name)) return;
	if (source.isMap() && source.node()["columns"] && source.node()["rows"]) {
		for (const Source& row : source.rows()) demandAmounts(row, name);
	} else if (source.isMap()) {
		for (const auto& [key, unused, value] : source.members()) demandAmounts(value, key);
	} else if (source.isList()) {
		// The items have no names of their own, so they go by that of the list, in the complaint
		// as well as in the exceptions above.
		for (const Source& item : source.items()) demandAmounts(item, name);
	} else if (float number = 0; YAML::convert<float>::decode(source.node(), number) && number < 0) {
		source.fail(joined("\"", name, "\" can't be ", source.text()));
	}
}

// The game finds the entries of a list by these, and of two alike only the first.
void demandOwnIds(const Source& source) {
	static const std::set<std::string_view> ids{"m_id",      "m_name",   "m_kind",      "m_challengeId",
	                                            "buffID",    "eventID",  "eventId",     "groupName",
	                                            "colorName", "rewardId", "UltimateName"};
	const bool isTable = source.isMap() && source.node()["columns"] && source.node()["rows"];
	if (source.isMap() && !isTable) {
		for (const auto& [key, unused, value] : source.members()) demandOwnIds(value);
	}
	if (!isTable && !source.isList()) return;
	// Made anew for each list, so the same id may stand in two lists, also if one lies within the
	// other. Key and value count together: two entries with `m_id` 3 clash, but `m_id` 3 and
	// `m_kind` 3 don't.
	std::set<std::pair<std::string, std::string>> known;
	for (const Source& entry : isTable ? source.rows() : source.entries()) {
		demandOwnIds(entry);
		if (!entry.isMap()) continue;
		for (const auto& [key, unused, value] : entry.members()) {
			if (ids.contains(key) && !known.emplace(key, value.text()).second)
				value.fail(joined("another entry has the `", key, "` \"", value.text(), "\" as well"));
		}
	}
}

std::vector<Ref<Bundle>> openBundles(const std::filesystem::path& folder) {
	std::vector<Ref<Bundle>> bundles;
	for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
		if (file.is_regular_file()) bundles.push_back(Assets::open(file));
	}
	return bundles;
}
} // namespace

std::vector<std::string> Packer::run() {
	// The order matters: readTexts() takes in the texts that readDialogs() left in m_dialogTexts,
	// readRecords() adds the settings that m_heroes has for a class, and readTemplates() needs the
	// gear that readHeroes() collected.
	for (const auto step :
	     {&Packer::checkFiles, &Packer::checkData, &Packer::readArt, &Packer::readSounds, &Packer::readDialogs,
	      &Packer::readTexts, &Packer::readHeroes, &Packer::readRecords, &Packer::readTemplates}) {
		try {
			(this->*step)();
		} catch (const std::exception& error) {
			m_errors.emplace_back(error.what());
		}
		if (!m_errors.empty()) break; // the next one builds on this, and would blame the wrong file
	}
	// Also runs after a step has failed, over the assets known by then.
	checkShortNames();
	m_errors.erase(std::ranges::unique(m_errors).begin(), m_errors.end()); // a hero's row speaks for five ranks
	if (!m_errors.empty()) return m_errors;

	// Beside the output and not inside it, so that the rename at the end stays in one parent
	// folder and the old output remains whole until then.
	const auto unchecked = std::filesystem::path(m_out).concat(".unchecked");
	std::filesystem::remove_all(unchecked); // which a killed packer may have left
	std::filesystem::create_directories(unchecked / "delivery");
	writeBundles(unchecked);
	// Has to follow writeBundles(), which adds the BundleList. Before that its class would count
	// as missing.
	checkClasses();
	if (m_errors.empty()) check(unchecked);
	// Checking may have added new repeats. As above, only those that directly follow each other
	// are dropped.
	m_errors.erase(std::ranges::unique(m_errors).begin(), m_errors.end());
	if (m_errors.empty()) {
		std::filesystem::remove_all(m_out);
		std::filesystem::rename(unchecked, m_out);
	}
	std::filesystem::remove_all(unchecked);
	return m_errors;
}

// These are no errors and don't keep run() from finishing, but they are known only after it has
// read the texts. The map sorts them by file and line.
std::vector<std::string> Packer::untranslated() const {
	std::vector<std::string> found;
	for (const auto& [place, problem] : m_untranslated)
		found.emplace_back(ContentError({place.first, place.second}, problem).what());
	return found;
}

// Needs a Packer that hasn't run, since whatever is in m_assets goes into the bundle, and an
// output that has been packed before.
std::vector<std::string> Packer::addScreens(const std::filesystem::path& folder, const std::filesystem::path& bundle) {
	Layouts layouts;
	readLayouts(layouts);
	// The names read so far are the main content's. New templates may build on them, but only
	// those from this index on are packed.
	const std::size_t first = layouts.names().size();
	Packer(folder, {}).readLayouts(layouts);
	addTemplates(layouts, first);
	if (!m_errors.empty()) return m_errors;

	const auto unchecked = std::filesystem::path(bundle).concat(".unchecked");
	std::filesystem::create_directories(unchecked);
	std::vector<Bundle::Packed> packed;
	for (const Asset& asset : m_assets) packed.push_back(asset.packed);
	Bundle::write(unchecked / bundle.filename(), packed);
	// Opened before the check, because the new bundle holds nothing but templates and not the
	// assets that they refer to.
	openBundles(m_out);
	check(unchecked);
	if (m_errors.empty()) std::filesystem::rename(unchecked / bundle.filename(), bundle);
	std::filesystem::remove_all(unchecked);
	return m_errors;
}

// The game's own bundle holds the list by which it knows the others.
void Packer::writeBundles(const std::filesystem::path& folder) {
	std::map<std::string, std::vector<Bundle::Packed>> packed;
	const Source bundles = Source::read(m_content / "bundles.yaml", m_content);
	for (const auto& [name, unused, paths] : bundles.members()) {
		packed[name]; // also while nothing is in it
		for (const Source& path : paths.items()) {
			const auto isHeld = [start = path.text()](const Asset& asset) {
				return asset.packed.path.starts_with(start);
			};
			// A path that fits nothing is probably misspelt, and its assets would quietly end up
			// in the built-in bundle.
			if (std::ranges::none_of(m_assets, isHeld))
				m_errors.push_back(
				    ContentError(path.place(), joined("no path begins with \"", path.text(), "\"")).what());
			m_bundles.emplace_back(path.text(), name);
		}
	}
	for (const Asset& asset : m_assets) {
		for (const std::string& bundle : bundlesOf(asset.packed.path)) packed[bundle].push_back(asset.packed);
	}

	// Taken out of the map, so that the loop below neither writes it to "delivery" nor lists it.
	// It can't be in the list anyway: it contains the list, so its hash would depend on itself.
	auto own = packed.extract(std::string(builtIn)).mapped();
	std::vector<BundleList::Entry> list;
	for (const auto& [name, assets] : packed) {
		const auto file = folder / "delivery" / name;
		Bundle::write(file, assets);
		// Size and hash are taken from the file as it was written, so that they fit the very bytes
		// that are delivered.
		const std::string content = fileText(file);
		list.push_back({name, static_cast<std::int64_t>(content.size()), sha256(content)});
	}
	JsonWriter writer;
	writeValue(writer, list);
	Output output;
	output.put(bundles.place(), joined("{\"m_bundles\":", writer.text(), "}"));
	add("BundleList", "BundleList", output.text(), output.places(), bundles.place());
	// add() has just put the list at the end of m_assets. The loop that shares out the assets is
	// over by then, so the list has to be added by hand.
	own.push_back(m_assets.back().packed);
	Bundle::write(folder / joined(builtIn, ".bundle"), own);
}

// The game would go without a file whose name is misspelt, and not say so.
void Packer::checkFiles() {
	for (const auto& entry : std::filesystem::recursive_directory_iterator(m_content)) {
		const auto file = entry.path().lexically_relative(m_content);
		if (entry.is_directory() || isRead(file)) continue;
		const std::string name = (m_content.filename() / file).string();
		m_errors.emplace_back(ContentError({name, 1}, "nobody reads a file of this name in this folder").what());
	}
}

// Looks at the tables as their authors wrote them, including those of heroes and avatars, which
// readRecords() leaves to their books.
void Packer::checkData() {
	for (const auto& file : files("data", ".yaml")) {
		const Source source = Source::read(file, m_content);
		demandAmounts(source);
		demandOwnIds(source);
	}
}

std::vector<std::filesystem::path> Packer::files(const char* folder, const char* ending) const {
	std::vector<std::filesystem::path> files;
	// A missing folder is no error: a language without texts, for instance, simply has no files.
	if (!std::filesystem::exists(m_content / folder)) return files;
	for (const auto& entry : std::filesystem::recursive_directory_iterator(m_content / folder)) {
		if (entry.is_regular_file() && entry.path().extension() == ending) files.push_back(entry.path());
	}
	// A directory is listed in no certain order. Sorting gives the same assets in the same order
	// on each run.
	std::ranges::sort(files);
	return files;
}

// `places` has the origin of each line of the content, counted from 0. It may be empty, as for
// drawings and sounds, and then `from` stands for the whole asset. A class and a path together may
// occur once.
void Packer::add(std::string className, std::string path, std::string content, std::vector<Place> places,
                 const Place& from) {
	const auto [known, isNew] = m_known.emplace(std::pair(className, path), from);
	if (!isNew) throw ContentError(from, joined(path, " stands in ", known->second.file, " as well"));
	// Has to come before the name is moved into the asset.
	noteClass(className);
	m_assets.push_back({{std::move(className), std::move(path), std::move(content)}, std::move(places)});
}

// Content and code may name an asset without its folder. Only what is made for each hero shares its names, and is
// always named by its whole path.
void Packer::checkShortNames() {
	// The class is part of the key, so a sprite and a template may share a name. "art/a/Star" and
	// "art/b/Star" are both sprites called "Star" and clash, unless both paths are in m_ofHeroes.
	std::map<std::pair<std::string, std::string>, std::string> paths; // by class and short name
	for (const auto& [asset, place] : m_known) {
		const auto& [className, path] = asset;
		const std::string name = path.substr(path.rfind('/') + 1);
		const auto [other, isNew] = paths.emplace(std::pair(className, name), path);
		if (isNew || (m_ofHeroes.contains(path) && m_ofHeroes.contains(other->second))) continue;
		m_errors.push_back(
		    ContentError(place, joined("the name \"", name, "\" fits ", other->second, " as well")).what());
	}
}

// Code asks for settings and windows by their classes.
void Packer::checkClasses() {
	static const std::set<std::string_view> neverAsked{"TutorialData", "TutorialType"}; // no code reads them
	for (const ClassInfo* wanted : ClassInfo::all()) {
		const bool isWindow = wanted->is("Window"), isNeeded = isWindow || wanted->is("Asset");
		// m_classes also has the bases of each class that was noted, so a derived window satisfies
		// the demand for its base.
		if (!isNeeded || m_classes.contains(wanted) || neverAsked.contains(wanted->name)) continue;
		const Place place{(m_content.filename() / (isWindow ? "templates" : "data")).string(), 1};
		const std::string problem = joined("the game needs a ", wanted->name, ", and no file has it");
		m_errors.push_back(ContentError(place, problem + ": has one gone, or another name?").what());
	}
}

// With the classes that it is derived from.
void Packer::noteClass(const std::string& name) {
	// The loop ends at a class without a base, and does nothing for a name that ClassInfo doesn't
	// know.
	for (const ClassInfo* info = ClassInfo::find(name); info; info = info->base) m_classes.insert(info);
}

void Packer::noteClasses(const Layout& layout) {
	for (const Layout::Component& component : layout.components) noteClass(component.className);
	for (const Layout& child : layout.children) noteClasses(child);
}

// A sprite that needs more than its drawing is listed in the sprites.yaml of its folder, by the name of its file.
std::map<std::filesystem::path, std::string> Packer::spriteDetails() const {
	std::map<std::filesystem::path, std::string> details;
	for (const auto& file : files("art", ".yaml")) {
		if (file.filename() != "sprites.yaml") continue;
		for (const auto& [name, key, value] : Source::read(file, m_content).members()) {
			const auto drawing = file.parent_path() / (name + ".svg");
			if (!std::filesystem::exists(drawing)) key.fail(joined("this folder has no drawing \"", name, "\""));
			Output output;
			output.value(value);
			// Cuts the braces off and joins the lines, because spriteContent() sets braces of its
			// own and wants all of this on the first line, with the drawing from the second on.
			std::erase(details[drawing] = output.text().substr(2, output.text().size() - 3), '\n');
		}
	}
	return details;
}

void Packer::readArt() {
	auto details = spriteDetails();
	for (const auto& file : files("art", ".svg")) {
		// Only the innermost folder counts, so a drawing in a folder below one of these is packed
		// as a sprite of its own.
		const auto area = file.parent_path().filename();
		if (area == "heroes" || area == "avatar" || area == "story")
			continue; // pieces, of which the artists make sprites
		const auto path = std::filesystem::relative(file, m_content).replace_extension();
		const Place place{file.string(), 1};
		const std::string svg = fileText(file);
		if (!showsAnything(Drawing(svg))) throw ContentError(place, "this is no drawing, or an empty one");
		// Most drawings need no details; for them the lookup makes an empty text, and the first
		// line becomes "{}". The path keeps its folder and loses its ending, as in
		// "art/icons/Coin".
		add("Sprite", path.string(), spriteContent(details[file], svg), {}, place);
	}
}

void Packer::readHeroes() {
	const Source ultimates = Source::read(m_content / "data/BattleUltimateSettings.yaml", m_content);
	const Source names = ultimates.member("m_ultimatePrefabs");
	const Source drawings = Source::read(m_content / "art/heroes/heroes.yaml", m_content).member("heroes");
	const HeroArtist heroArtist(m_content / "art/heroes");
	// Kept as a member, since addRecord() asks it for the settings of each later record, and for
	// those of its own book as well.
	m_heroes.emplace(Source::read(m_content / heroTable, m_content), drawings, heroArtist, names);
	addBook(*m_heroes);
	// Before the avatar's book, which needs the items that come from the toys.
	const ToyBook toys(Source::read(m_content / "data/AlchemySettings.yaml", m_content).member("m_formulas"),
	                   heroArtist);
	addPictures(toys.pictures());
	const AvatarArtist artist(m_content / "art");
	const Source marks = Source::read(m_content / "data/EventSettings.yaml", m_content).member("m_eventRarityGems");
	addBook(AvatarBook(Source::read(m_content / avatarTable, m_content), toys.avatarItems(), artist, names, marks));
	addBook(CastBook(Source::read(m_content / castTable, m_content), SpeakerArtist(m_content / "art")));
}

void Packer::addPictures(const std::vector<HeroBook::Picture>& pictures) {
	for (const auto& [path, sprite, place] : pictures) {
		const std::string about = joined("\"pivot\":[", sprite.pivotX, ",", sprite.pivotY, "]");
		add("Sprite", path, spriteContent(about, sprite.svg), {}, place);
		// Noted for checkShortNames(), which lets pictures and records from these books share
		// their short names.
		m_ofHeroes.insert(path);
	}
}

template<class Book> void Packer::addBook(const Book& book) {
	addPictures(book.pictures());
	for (const auto& [className, path, fields, place] : book.records()) {
		addRecord(className, path, fields, place);
		m_ofHeroes.insert(path);
	}
	// Gear consists of templates, so it waits here until readTemplates() puts it among the others.
	std::ranges::copy(book.gear(), std::back_inserter(m_gear));
}

void Packer::readSounds() {
	for (const char* ending : {".ogg", ".wav"}) {
		for (const auto& file : files("sound", ending)) {
			const auto path = std::filesystem::relative(file, m_content).replace_extension();
			const Place place{file.string(), 1};
			const std::string sound = fileText(file);
			// Each of the two formats begins with its own four letters, so a file that was merely
			// renamed is noticed here.
			if (!sound.starts_with(file.extension() == ".ogg" ? "OggS" : "RIFF"))
				throw ContentError(place, "this is no such sound as its name says");
			add("SoundClip", path.string(), sound, {}, place);
		}
	}
}

void Packer::readDialogs() {
	// The words and the cast are read before any dialog, and the file of words lies in the same
	// folder, so the loop has to pass over it.
	ScriptBook book(Source::read(m_content / dialogWords, m_content),
	                Source::read(m_content / castTable, m_content).member("cast"));
	for (const auto& file : files("dialogs", ".yaml")) {
		if (file != m_content / dialogWords) book.read(Source::read(file, m_content));
	}
	for (const auto& [className, path, fields, place] : book.records()) addRecord(className, path, fields, place);
	m_dialogTexts = book.texts();
}

// A sheet is a file such as text/ENG/Alchemy.yaml, or all the files in a folder such as text/ENG/Game.
Packer::Sheets Packer::sheetsOf(std::string_view language) const {
	const auto folder = std::filesystem::path("text") / language;
	Sheets sheets;
	for (const auto& file : files(folder.c_str(), ".yaml")) {
		// The first step below the language names the sheet: "Alchemy.yaml" and "Game/Shop.yaml"
		// give "Alchemy" and "Game". Files of one folder therefore share a sheet, and their ids
		// must differ.
		Sheet& sheet = sheets[file.lexically_relative(m_content / folder).begin()->stem()];
		for (const auto& [id, key, text] : Source::read(file, m_content).members()) {
			const auto [known, isNew] = sheet.emplace(id, text);
			if (!isNew) key.fail(joined("\"", id, "\" stands in ", known->second.place().file, " as well"));
		}
	}
	return sheets;
}

// Each language gets each sheet whole: what nobody has translated stays English. Only "Splashscreen" is left to those
// that have a folder, by which the game knows them.
void Packer::readTexts() {
	auto english = sheetsOf("ENG");
	for (const auto& [sheet, id, words] : m_dialogTexts) {
		// Dialogs bring their texts with them. They join the English sheets before anything is
		// compared, so that they can be translated like all others.
		if (!english[sheet].emplace(id, words).second) words.fail(joined("the sheet has a text \"", id, "\" already"));
	}
	// The function outlives this method, so it holds its own copy of the sheets.
	TextId::exists = [english](const TextId& text) {
		return english.contains(text.sheet) && english.at(text.sheet).contains(text.id);
	};
	for (const auto& [language, unused] : enumNames(Languages::ENG).all()) {
		// Begins with a copy of the English sheets and lays the translations over it. So no text
		// is missing, and an untranslated one still has its place in the English file, by which
		// checkTranslation() knows it.
		auto sheets = english;
		for (const auto& [name, translated] : sheetsOf(language)) {
			for (const auto& [id, text] : translated) {
				if (!TextId::exists({name, id})) text.fail(joined("English has no text \"", id, "\""));
				sheets[name][id] = text;
			}
		}
		const bool isSpoken = std::filesystem::exists(m_content / "text" / language);
		// Only languages with a bundle to themselves are held to the rules for translations.
		if (isSpoken && hasOwnBundle(language)) checkTranslation(language, english, sheets);
		if (!isSpoken) sheets.erase("Splashscreen");
		for (const auto& [name, sheet] : sheets) addSheet(language, name, sheet);
	}
	// After the loop, as it takes the findings of all languages to tell which side is wrong.
	checkMarks(english);
}

bool Packer::hasOwnBundle(std::string_view language) const {
	const std::string folder = joined("text/", language, "/");
	return std::ranges::any_of(Source::read(m_content / "bundles.yaml", m_content).members(), [&](const auto& bundle) {
		// The bundle must hold this one folder and nothing else: ["text/FRA/"] counts for FRA, but
		// a bundle with a second path doesn't.
		const auto paths = bundle.value.items();
		return paths.size() == 1 && paths.front().text() == folder;
	});
}

// `sheets` are the English ones with all that was translated in its place.
void Packer::checkTranslation(std::string_view language, const Sheets& english, const Sheets& sheets) {
	for (const auto& [name, sheet] : english) {
		for (const auto& [id, original] : sheet) {
			const Source& text = sheets.at(name).at(id);
			if (text.place().file == original.place().file) {
				std::string& problem = m_untranslated[{original.place().file, original.place().line}];
				// One entry for each English line gathers all languages that lack it. The text
				// ends with a space just before the first of them, so a comma goes before each
				// later one.
				if (problem.empty()) problem = joined("\"", id, "\" isn't translated into ");
				problem += joined(problem.ends_with(' ') ? "" : ", ", language);
			} else if (marksOf(text.text()) != marksOf(original.text())) {
				// Not yet an error, since checkMarks() has to see first how many languages differ.
				m_otherMarks[{name, id}].push_back(text);
			} else if (language == "FRA" && hasLooseFrenchSign(text.text())) {
				const std::string problem = joined("\"", id, "\" needs a no-break space beside its sign");
				m_errors.emplace_back(ContentError(text.place(), problem).what());
			}
		}
	}
}

// Where several translations have other marks than English, it is English that is wrong.
void Packer::checkMarks(const Sheets& english) {
	for (const auto& [name, texts] : m_otherMarks) {
		const auto& [sheet, id] = name;
		const Source& original = english.at(sheet).at(id);
		const auto blame = [&](const Source& text, const char* problem, const Source& model) {
			const std::string said = joined("\"", id, "\" ", problem, " \"", model.text(), "\"");
			m_errors.emplace_back(ContentError(text.place(), said).what());
		};
		// From three on, English gets a single complaint, with the last of the translations as its
		// model. One or two that differ are each blamed themselves.
		if (texts.size() > 2) {
			blame(original, "has other marks than its translations, such as", texts.back());
		} else {
			for (const Source& text : texts) blame(text, "must keep the marks of", original);
		}
	}
}

void Packer::addSheet(std::string_view language, const std::string& name, const Sheet& sheet) {
	std::map<std::string, std::string> texts;
	for (const auto& [id, text] : sheet) texts[id] = text.text();
	JsonWriter writer;
	writeValue(writer, std::map<std::string, std::map<std::string, std::string>>{{name, texts}});
	// What is read before any bundle has arrived comes with the game itself.
	const std::string folder = name == "Splashscreen" ? "LocalizationBase/" : joined("text/", language, "/");
	// A sheet may come from many files, so its place is only a name for all of them. The path is
	// such as "text/FRA/Alchemy_FRA_localization", which a bundle for "text/FRA/" picks up by its
	// beginning.
	add("TextFile", joined(folder, name, "_", language, "_localization"), writer.take(), {},
	    {joined("content/text/", language, "/", name), 1});
}

void Packer::readRecords() {
	for (const char* folder : {"data", "animations"}) {
		const std::string usualClass = std::string_view(folder) == "animations" ? "AnimatorController" : "";
		for (const auto& file : files(folder, ".yaml")) {
			// The books in readHeroes() have made their own records out of these two.
			if (file == m_content / heroTable || file == m_content / avatarTable) continue;
			const Source source = Source::read(file, m_content);
			// An explicit class wins. Otherwise a file in "data" is named after its class, and one
			// in "animations" is an AnimatorController.
			const Source named = source.member("class");
			const std::string className = named.node().IsDefined() ? named.text()
			                              : usualClass.empty()     ? file.stem().string()
			                                                       : usualClass;
			addRecords(className, std::filesystem::relative(file, m_content / folder).replace_extension(), source);
		}
	}
}

// A file is one record, or, with "entries" or "rows", a folder of them.
void Packer::addRecords(const std::string& className, const std::string& path, const Source& source) {
	if (const Source entries = source.member("entries"); entries.node().IsDefined()) {
		for (const auto& [name, unused, fields] : entries.members())
			addRecord(className, joined(path, "/", name), fields, fields.place());
	} else if (const Source rows = source.member("rows"); rows.node().IsDefined()) {
		// The two lists run in parallel: `lines` gives each row's name, from its first cell, and
		// its place, and `fields` its content.
		const auto lines = rows.items(), fields = source.rows(1);
		for (std::size_t i = 0; i < lines.size(); ++i)
			addRecord(className, joined(path, "/", lines[i].items().front().text()), fields[i], lines[i].place());
	} else {
		addRecord(className, path, source, source.place());
	}
}

void Packer::addRecord(const std::string& className, const std::string& path, const Source& fields, const Place& from) {
	Output output;
	const char* separator = "{";
	output.put(from, "");
	auto members = fields.members();
	// Empty until readHeroes() has run, so the records of dialogs get no such settings.
	if (m_heroes) std::ranges::copy(m_heroes->settings(className), std::back_inserter(members));
	for (const auto& [field, keySource, value] : members) {
		if (field == "class") continue;
		// The first field is preceded by the opening brace, each later one by a comma.
		output.put(keySource.place(), joined(std::exchange(separator, ","), Output::quoted(field), ":"));
		output.value(value);
	}
	// If the separator is still the brace, no field was written, so both braces are due.
	output.put(*separator == '{' ? "{}" : "}");
	std::vector<Place> places = output.places();
	for (Place& place : places) {
		// Settings from the hero's book may have no line in any file, so a complaint about them
		// goes to the record itself.
		if (place.line == 0) place = from; // made by the packer itself
	}
	add(className, path, output.text(), std::move(places), from);
}

void Packer::readTemplates() {
	Layouts layouts;
	readLayouts(layouts);
	// Gear goes in before the additions are checked, since its templates may be added to like
	// those from files.
	for (const auto& [name, source] : m_gear) layouts.add(name, source);
	layouts.checkAdditions();
	addTemplates(layouts, 0);
}

// Adds to what the layouts already hold, so that addScreens() can call it for two folders in turn.
// It leaves checking the additions to the caller.
void Packer::readLayouts(Layouts& layouts) const {
	for (const auto& file : files("templates", ".yaml")) layouts.read(Source::read(file, m_content));
	for (const auto& file : files("scenes", ".yaml")) {
		layouts.add(joined("scenes/", file.stem().string()), Source::read(file, m_content));
	}
}

void Packer::addTemplates(Layouts& layouts, std::size_t first) {
	for (const std::string& name : layouts.names() | std::views::drop(first)) {
		// Caught for each template, so that one broken template doesn't hide the errors in the
		// next. Those built on it may repeat its message, and run() drops repeats that follow each
		// other.
		try {
			const Layout& layout = layouts.find(name, {});
			Output output;
			layout.write(output);
			noteClasses(layout);
			add("Template", name, output.text(), output.places(), layout.place);
		} catch (const ContentError& error) {
			m_errors.emplace_back(error.what());
		}
	}
}

std::vector<std::string> Packer::bundlesOf(const std::string& path) const {
	std::vector<std::string> bundles;
	// All beginnings are tried, not just the first that fits, so one asset may go into several
	// bundles.
	for (const auto& [start, bundle] : m_bundles) {
		if (path.starts_with(start)) bundles.push_back(bundle);
	}
	if (bundles.empty()) bundles.emplace_back(builtIn);
	return bundles;
}

void Packer::checkAnimators(const Object& figure, const Place& place) {
	for (const Ref<Animator>& animator : figure.findAllBelow<Animator>()) {
		for (const std::string& name : animator->missing()) {
			const std::string problem = joined(animator->controller()->name(), " moves \"", name, "\", which ");
			m_errors.push_back(
			    ContentError(place, joined(problem, animator->object()->name(), " doesn't have")).what());
		}
	}
}

// After a gap the game would take the story for told.
void Packer::checkStory(const std::multimap<int, Place>& chapters) {
	int next = 1;
	// The chapters come sorted by number, and one that occurs twice stays twice. With 1, 2, 4 the
	// complaint is that 4 stands where 3 is due; with 1, 2, 2 it is the second 2. It stops there,
	// since all that follow would be out of step as well.
	for (const auto& [order, place] : chapters) {
		if (order != next) {
			const std::string problem =
			    joined("this is chapter ", order, " of the main story, where ", next, " is due");
			m_errors.push_back(ContentError(place, problem).what());
			return;
		}
		++next;
	}
}

// Loads all there is, as the game will, and takes every complaint back to its line.
void Packer::check(const std::filesystem::path& folder) {
	std::map<std::pair<std::string, std::string>, const Asset*> assets;
	// Points into m_assets, which therefore must not grow until the check is over.
	for (const Asset& asset : m_assets) assets[{asset.packed.className, asset.packed.path}] = &asset;
	Assets::setJudge([&](const Bundle::Entry& entry, const JsonError& error) {
		const Asset& asset = *assets.at({entry.className, entry.path});
		// Errors count lines from 1. A line of 0 becomes a huge number here, which is past the end
		// of the places, so the asset's own origin is used.
		const auto line = static_cast<std::size_t>(error.line - 1);
		const Place place = line < asset.places.size() ? asset.places[line] : m_known.at({entry.className, entry.path});
		const std::string_view message = error.what();
		// The line in the message is that of the packed text, which authors never see, so it is
		// cut off. Without such an ending the message stays whole.
		m_errors.push_back(ContentError(place, std::string(message.substr(0, message.rfind(" in line ")))).what());
		return true;
	});
	std::multimap<int, Place> chapters;
	// All bundles are open before the first asset is loaded, so that one may refer to another in a
	// different bundle.
	for (const Ref<Bundle>& bundle : openBundles(folder)) {
		for (Bundle::Entry& entry : bundle->entries()) {
			const Ref<::Asset> asset = Assets::load(*bundle, entry);
			const auto place = [&] { return m_known.at({entry.className, entry.path}); };
			if (const auto made = asset.as<Template>()) checkAnimators(*made->object(), place());
			if (const auto chapter = asset.as<StoryQuestType>()) chapters.emplace(chapter->orderId, place());
		}
	}
	// The judge refers to local variables, so it must not stay behind when this method ends.
	Assets::setJudge({});
	checkStory(chapters);
}
