#include "core/save/SavedGame.h"

#include "engine/base/CheckSum.h"
#include "engine/base/Text.h"
#include "engine/data/Preferences.h"

namespace {
Preferences& preferences() { return Preferences::instance(); }
} // namespace

bool SavedGame::exists() { return preferences().number("hasSave") == 1; }
std::string SavedGame::last() { return preferences().text("save"); }
std::string SavedGame::former() { return preferences().text("formerSave"); }

void SavedGame::store(const std::string& document) {
	if (std::string last = SavedGame::last(); !last.empty()) preferences().set("formerSave", std::move(last));
	preferences().set("saveCheck", joined(checkSum(document)));
	preferences().set("save", document);
	preferences().set("hasSave", 1);
}

// Documents that came here in another way have no sum.
bool SavedGame::isWhole() {
	const std::string sum = preferences().text("saveCheck");
	return sum.empty() || sum == joined(checkSum(last()));
}

void SavedGame::putAside() {
	if (last().empty()) return;
	preferences().set("damagedSave", last());
	preferences().remove("save");
	preferences().remove("saveCheck");
}

void SavedGame::forget() {
	putAside();
	preferences().remove("formerSave");
	preferences().remove("hasSave");
	preferences().flush();
}
