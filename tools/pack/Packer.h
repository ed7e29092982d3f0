#pragma once

#include "engine/assets/Bundle.h"
#include "pack/HeroBook.h"
#include "pack/Layout.h"
#include "pack/ScriptBook.h"

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <vector>

class Object;

// Turns the content folder into bundles, then loads everything once to see that it fits: each unknown class, field,
// operation, sprite, sound or text is reported with its file and line.
class Packer {
public:
	Packer(std::filesystem::path content, std::filesystem::path out)
	    : m_content(std::move(content)), m_out(std::move(out)) {}

	// The errors found; with none, the bundles are in place.
	std::vector<std::string> run();
	// What stays English until somebody translates it. That is no error while an author tries something out.
	std::vector<std::string> untranslated() const;
	// Packs the templates and scenes of another folder into a bundle of their own. They may build on the content, which
	// must have been packed and stays as it is.
	std::vector<std::string> addScreens(const std::filesystem::path& folder, const std::filesystem::path& bundle);

private:
	struct Asset {
		Bundle::Packed packed;
		std::vector<Place> places; // one for each line of the content
	};
	using Sheet = std::map<std::string, Source>; // texts by their ids
	using Sheets = std::map<std::string, Sheet>;

	void checkFiles();
	void readArt();
	std::map<std::filesystem::path, std::string> spriteDetails() const;
	void readHeroes(); // and the avatar and the dialogs' cast, which are made of the same pieces
	void addPictures(const std::vector<HeroBook::Picture>& pictures);
	template<class Book> void addBook(const Book& book);
	void readSounds();
	void readDialogs(); // before the texts, to which they add
	void readTexts();
	Sheets sheetsOf(std::string_view language) const;
	bool hasOwnBundle(std::string_view language) const;
	void checkTranslation(std::string_view language, const Sheets& english, const Sheets& sheets);
	void checkMarks(const Sheets& english);
	void addSheet(std::string_view language, const std::string& name, const Sheet& sheet);
	void readRecords();
	void readTemplates();
	void readLayouts(Layouts& layouts) const;
	void addTemplates(Layouts& layouts, std::size_t first);
	void add(std::string className, std::string path, std::string content, std::vector<Place> places,
	         const Place& from);
	void addRecords(const std::string& className, const std::string& path, const Source& source);
	void addRecord(const std::string& className, const std::string& path, const Source& fields, const Place& from);
	void writeBundles(const std::filesystem::path& folder);
	std::vector<std::string> bundlesOf(const std::string& path) const;
	std::vector<std::filesystem::path> files(const char* folder, const char* ending) const;
	void checkShortNames();
	void checkData();
	void checkClasses();
	void noteClass(const std::string& name);
	void noteClasses(const Layout& layout);
	void check(const std::filesystem::path& folder);
	void checkAnimators(const Object& figure, const Place& place);
	void checkStory(const std::multimap<int, Place>& chapters);

	std::filesystem::path m_content, m_out;
	std::optional<HeroBook> m_heroes;
	std::vector<ScriptBook::Text> m_dialogTexts;
	std::vector<std::pair<std::string, Source>> m_gear; // templates that the books have made
	std::vector<Asset> m_assets;
	std::map<std::pair<std::string, std::string>, Place> m_known; // class and path
	std::vector<std::pair<std::string, std::string>> m_bundles;   // start of a path, bundle
	std::set<std::string> m_ofHeroes;                             // paths of what was made from the heroes' table
	std::set<const ClassInfo*> m_classes;                         // those of which the content has something
	std::map<std::pair<std::string, std::string>, std::vector<Source>> m_otherMarks; // translations, by sheet and id
	std::vector<std::string> m_errors;
	std::map<std::pair<std::string, int>, std::string> m_untranslated; // what is said of a text, by its file and line
};
