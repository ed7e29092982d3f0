/*
 * Holds the loaded texts in one map, from sheet name to id to text, and answers lookups from it. A
 * file is first read into a map of its own, so one that fails to parse leaves the earlier texts in
 * place. Strings are handed out as references into the map, and loading a sheet again ends those
 * taken from it.
 */
#include "core/texts/ReadXML.h"

#include "engine/assets/Assets.h"

#include <set>

namespace {
using Sheet = std::map<std::string, std::string>;
std::map<std::string, Sheet> s_sheets;
const std::string s_blank = " ";

std::string sheetName(ReadXML::xmlSheet sheet) { return sheet == ReadXML::Cats ? "Skell" : enumText(sheet); }

const std::string* find(const TextId& text) {
	const auto sheet = s_sheets.find(text.sheet);
	if (sheet == s_sheets.end()) return nullptr;
	const auto found = sheet->second.find(text.id);
	return found == sheet->second.end() ? nullptr : &found->second;
}

std::string splashscreenFile(Languages language) {
	return "LocalizationBase/" + ReadXML::GetLocFileName(language, ReadXML::Splashscreen);
}

// Authors may write a line break as a backslash and an n.
void breakLines(std::string& text) {
	// Goes on searching at the new line break, which can't match again, so the loop ends.
	for (auto at = text.find("\\n"); at != text.npos; at = text.find("\\n", at)) text.replace(at, 2, "\n");
}
} // namespace

const std::string& ReadXML::getString(xmlSheet sheet, std::string_view id) {
	return getString(TextId{sheetName(sheet), std::string(id)});
}

const std::string& ReadXML::getString(const TextId& text) {
	if (const std::string* found = find(text)) return *found;
	static std::set<std::string> s_missed;
	const std::string name = joined(text.sheet, "/", text.id);
	// insert tells whether the name is new, which keeps a text asked for repeatedly from filling
	// the log. An empty id isn't logged at all.
	if (!text.id.empty() && s_missed.insert(name).second) Log::error("There is no text \"", name, "\"");
	return s_blank;
}

bool ReadXML::has(const TextId& text) { return find(text) != nullptr; }

void ReadXML::LoadOneXMLFile(const TextFile& file) {
	std::map<std::string, Sheet> sheets;
	try {
		JsonReader reader(file.text());
		readValue(reader, sheets);
	} catch (const JsonError& error) {
		Log::error("The texts of ", file.name(), " can't be read, line ", error.line, ": ", error.what());
		return;
	}
	for (auto& [name, sheet] : sheets) {
		for (auto& [id, text] : sheet) breakLines(text);
		s_sheets[name] = std::move(sheet);
	}
}

void ReadXML::LoadSplashscreenLocalization(Languages language) {
	for (const Languages tried : {language, Languages::ENG}) {
		// English steps in where the wanted language has no file.
		if (speaks(tried)) return LoadOneXMLFile(*Assets::find<TextFile>(splashscreenFile(tried)));
	}
	Log::error("Localization file for Splashscreen not found for language ", language);
}

bool ReadXML::speaks(Languages language) { return Assets::has<TextFile>(splashscreenFile(language)); }

std::string ReadXML::GetLocFileName(Languages language, xmlSheet sheet) {
	return joined(sheetName(sheet), "_", language, "_localization");
}
