#include "frame/texts/ReadXML.h"

#include "engine/base/Log.h"

namespace {
using Sheet = std::map<std::string, std::string>;
std::map<std::string, Sheet> s_sheets;
const std::string s_blank = " ";
} // namespace

const std::string& ReadXML::getString(xmlSheet sheet, const std::string& id) {
	return getString(TextId{sheet == Cats ? "Skell" : enumText(sheet), id});
}

const std::string& ReadXML::getString(const TextId& text) {
	const auto sheet = s_sheets.find(text.sheet);
	if (sheet == s_sheets.end()) return s_blank;
	const auto found = sheet->second.find(text.id);
	return found == sheet->second.end() ? s_blank : found->second;
}

void ReadXML::LoadOneXMLFile(const TextFile& file) {
	std::map<std::string, Sheet> sheets;
	try {
		JsonReader reader(file.text());
		readValue(reader, sheets);
	} catch (const JsonError& error) {
		Log::error("The texts of ", file.name(), " can't be read, line ", error.line, ": ", error.what());
		return;
	}
	for (auto& [name, sheet] : sheets) s_sheets[name] = std::move(sheet);
}
