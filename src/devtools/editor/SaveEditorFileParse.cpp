/*
 * Cuts a text into cells, seeks each authored key among them, and enters the cell after it into
 * the field of the matching name. The search goes by key, so unknown cells are ignored and the
 * first of two equal keys counts. Keys that yield no number are gathered into one message.
 */
#include "devtools/editor/SaveEditorFileParse.h"

#include "devtools/editor/UpgradeLevelManager.h"
#include "engine/application/Platform.h"
#include "engine/base/Unicode.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"

LISTED(SaveEditorFileParse)

namespace {
std::vector<std::string> cellsOf(std::string_view text) {
	std::vector<std::string> cells(1);
	for (const char letter : text) {
		if (std::string_view(",;\r\n").find(letter) != std::string_view::npos) {
			cells.emplace_back();
		} else if (letter != ' ' || !cells.back().empty()) {
			// Spaces are dropped only at the start of a cell: "guild level, 12" becomes "guild
			// level" and "12".
			cells.back() += letter;
		}
	}
	return cells;
}
} // namespace

void SaveEditorFileParse::ParseFromClipboard() { ParseFromSaveFile(Platform::clipboard()); }

void SaveEditorFileParse::ParseFromSaveFile(std::string text) {
	std::vector<std::string> cells = cellsOf(Unicode::lowerCase(text));
	cells.emplace_back(); // the value of a key that is the last cell
	const std::vector<NumberEntry> fields = UpgradeLevelManager::entries();
	std::string missing;
	for (const auto& [key, name] : m_saveFileKeys) {
		const auto cell = std::ranges::find(cells, key);
		const auto field = std::ranges::find(fields, name, &NumberEntry::name);
		if (cell != cells.end() && field != fields.end() && NumberEntry::parse(cell[1])) {
			field->enter(cell[1]);
		} else {
			missing += joined(missing.empty() ? "No number for " : ", ", key);
		}
	}
	if (missing.empty()) return;
	Log::info(missing);
	GlobalErrorTooltipManager::instance().showTooltip(missing);
}
