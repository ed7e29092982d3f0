/*
 * Holds the loaded texts in memory, by sheet and then by id. Files are read into s_sheets, and
 * getString looks them up there, giving a blank where the sheet or the id is missing.
 */
#include "frame/texts/ReadXML.h"

#include "engine/assets/Assets.h"

namespace {
using Sheet = std::map<std::string, std::string>;
std::map<std::string, Sheet> s_sheets;
// Lives as long as the program, because getString hands out references to it.
const std::string s_blank = " ";

std::string sheetName(ReadXML::xmlSheet sheet) { return sheet == ReadXML::Cats ? "Skell" : enumText(sheet); }

std::string splashscreenFile(Languages language) {
	return "LocalizationBase/" + ReadXML::GetLocFileName(language, ReadXML::Splashscreen);
}
} // namespace

const std::string& ReadXML::getString(xmlSheet sheet, const std::string& id) {
	return getString(TextId{sheetName(sheet), id});
}

const std::string& ReadXML::getString(const TextId& text) {
	const auto sheet = s_sheets.find(text.sheet);
	if (sheet == s_sheets.end()) return s_blank;
	const auto found = sheet->second.find(text.id);
	return found == sheet->second.end() ? s_blank : found->second;
}

void ReadXML::LoadOneXMLFile(const TextFile& file) {
	// Filled apart from s_sheets, so a file that breaks off halfway leaves the loaded texts
	// untouched.
	std::map<std::string, Sheet> sheets;
	try {
		JsonReader reader(file.text());
		readValue(reader, sheets);
	} catch (const JsonError& error) {
		Log::error("The texts of ", file.name(), " can't be read, line ", error.line, ": ", error.what());
		return;
	}
	// Replaces a sheet as a whole: ids that the new file lacks are gone, while sheets it doesn't
	// name remain. References that getString gave into a replaced sheet are no longer valid.
	for (auto& [name, sheet] : sheets) s_sheets[name] = std::move(sheet);
}

void ReadXML::LoadSplashscreenLocalization(Languages language) {
	// English is the second try; the error is logged only if neither file is there.
	for (const Languages tried : {language, Languages::ENG}) {
		if (speaks(tried)) return LoadOneXMLFile(*Assets::find<TextFile>(splashscreenFile(tried)));
	}
	Log::error("Localization file for Splashscreen not found for language ", language);
}

bool ReadXML::speaks(Languages language) { return Assets::has<TextFile>(splashscreenFile(language)); }

std::string ReadXML::GetLocFileName(Languages language, xmlSheet sheet) {
	// For Cats the name begins with Skell_, as sheetName gives that sheet another name than the
	// enum's.
	return joined(sheetName(sheet), "_", language, "_localization");
}
