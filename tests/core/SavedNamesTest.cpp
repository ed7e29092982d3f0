/*
 * Walks the records reachable from the saved player, turns their members, enumeration values and
 * derived classes into lines of text, and compares these with the list kept in the source tree.
 * The walk is a recursion: each field's type tells its parts to the same visitor, which is called
 * back with records and enumerations. Listed lines that the program no longer yields fail with the
 * advice; otherwise the fresh text is written into the build folder and must equal the list
 * exactly.
 */
#include "core/Player.h"
#include "core/save/Deeds.h"
#include "engine/base/Files.h"
#include "events/hall/InstantiatorTrickOrTreatPopup.h"
#include "online/social/SocialMediaPages.h"
#include "quests/QuestType.h"

#include <gtest/gtest.h>

#include <sstream>

namespace {
constexpr const char* head =
    R"(# The names and numbers by which saved games are read again. Players have such games, so this list only grows.
# The test SavedNames compares it with the program, and says what to do when they differ.
#
#   Purse.m_cents               a member of a record
#   Weather 2 is Rain           an enumeration of which only the numbers are saved,
#   Weather "Rain"              one of which only the names are,
#   Weather 2 is "Rain"         and one of which both are
#   "$type": "Tent, Tarnwick"   a class that is saved by its name
)";

constexpr const char* advice = R"(
The players' games hold these, and would lose what stands there. Do this, and leave the list as it is:
- A member has a new name: keep the old one in FIELDS, as SAVED_AS(newName, oldName).
- An enumeration has a new member: put it at the end, before a SIZE or COUNT, so that the others keep their numbers.
- A class has a new name, and the list has its "$type": give it back the old one.
Only what isn't saved itself may change together with the list: a record's class, and the name of a mere number.
)";

// Finds all by which the saved player is read.
class SavedNames : public ValueParts {
public:
	SavedNames() {
		SavedNames::record(classInfo<Player>());
		// What is saved beside the player.
		SavedNames::record(classInfo<MaterialManagerSave>());
		// Where a member's type doesn't tell: lists with a place for each of these, and texts.
		tellParts<SocialMediaPages>(*this);
		tellParts<InstantiatorTrickOrTreatPopup::Trick>(*this);
		tellParts<QuestType::BattleBackground>(*this, true);
		// Enumerations become lines only after the whole walk, because a later member may save by
		// name what an earlier one saved by number, and the form of the line depends on both.
		for (const auto& [type, saved] : m_enumerations) {
			for (const auto& [name, number] : saved.names->all()) {
				if (!isCount(name)) m_groups[type].push_back(type + saved.line(name, number));
			}
		}
	}

	void record(const ClassInfo& declared) override {
		// Read first, since addMembers sets m_isOwned anew for each field it visits.
		const bool mayBeDerived = m_isOwned;
		addMembers(declared);
		for (const ClassInfo* info : ClassInfo::all()) {
			if (mayBeDerived && info != &declared && info->is(declared.name) && addMembers(*info))
				group(*info).push_back(joined(R"("$type": ")", info->savedName, ", ", savedModule, '"'));
		}
	}
	void enumeration(std::string_view type, const EnumNames* names, bool isKey) override {
		if (!names) throw std::runtime_error(joined(type, " is saved, but not declared with ENUM"));
		// One type may be met many times; the flags add up and are never cleared.
		Enumeration& saved = m_enumerations[std::string(type)];
		saved.names = names;
		(isKey ? saved.hasSavedNames : saved.hasSavedNumbers) = true;
	}

	std::string text() const {
		std::string text = head;
		for (const auto& [name, lines] : m_groups) {
			if (!lines.empty()) text += '\n';
			for (const std::string& line : lines) text += line + '\n';
		}
		return text;
	}

private:
	struct Enumeration {
		const EnumNames* names = nullptr;
		bool hasSavedNames = false, hasSavedNumbers = false;

		// The type is put in front, hence the leading space: 2 and Rain give ` 2 is Rain`, or `
		// "Rain"` if only names are saved.
		std::string line(const std::string& name, int number) const {
			const std::string shown = hasSavedNames ? joined('"', name, '"') : name;
			return hasSavedNumbers ? joined(' ', number, " is ", shown) : ' ' + shown;
		}
	};

	// The last member of some enumerations only counts the others.
	static bool isCount(std::string_view name) {
		return name == "SIZE" || name == "_SIZE" || name == "LENGTH" || name == "COUNT";
	}

	std::vector<std::string>& group(const ClassInfo& info) { return m_groups[std::string(info.name)]; }
	// False when they are there already.
	bool addMembers(const ClassInfo& info) {
		// The group is entered before the fields are visited, so a record that contains itself
		// ends the recursion here. One without fields leaves an empty group, which text() skips.
		if (!m_groups.try_emplace(std::string(info.name)).second) return false;
		for (const Field& field : info.fields) {
			group(info).push_back(joined(info.name, '.', field.name));
			// Must be set before tellParts, which may call record for this very field.
			m_isOwned = field.type->name.find("_ptr<") != field.type->name.npos;
			field.type->tellParts(*this);
		}
		return true;
	}

	// Sorted by type name, so the order of the walk doesn't change the order of the groups in the
	// text.
	std::map<std::string, std::vector<std::string>> m_groups; // lines, by record and enumeration
	std::map<std::string, Enumeration> m_enumerations;
	bool m_isOwned = false; // whether the member that is looked at owns its records, which may be of derived classes
};

std::set<std::string> linesOf(const std::string& text) {
	std::set<std::string> lines;
	std::istringstream stream(text);
	for (std::string line; std::getline(stream, line);) {
		if (!line.starts_with('#')) lines.insert(line);
	}
	return lines;
}
} // namespace

TEST(SavedNames, OnlyGrow) {
	// Found from the running program, so the working directory doesn't matter, but the build
	// folder must lie directly in the project's root.
	const auto build = std::filesystem::read_symlink("/proc/self/exe").parent_path();
	const std::string list = Files::read(build.parent_path() / "src/core/save/SavedNames.txt").value_or("");
	const std::string names = SavedNames().text();
	std::string lost;
	const std::set<std::string> known = linesOf(names);
	for (const std::string& line : linesOf(list)) {
		if (!known.contains(line)) lost += line + '\n';
	}
	ASSERT_TRUE(lost.empty()) << '\n' << lost << advice;

	// Reached only when nothing is lost, so a text that lacks listed names is not written for
	// copying.
	Files::write(build / "SavedNames.txt", names);
	EXPECT_TRUE(list == names) << "\nThere are new names to save. Add them to the list, and commit it:\n\n"
	                           << "    cp build-watched/SavedNames.txt src/core/save/\n\n";
}

// Under a new name, a member that changes by itself would bring everybody a needless question.
TEST(SavedNames, HaveAllThatIsNoDeed) {
	const std::string names = SavedNames().text();
	// The dot and the line's end make the whole member name match, not a part of a longer one.
	for (const std::string_view name : membersThatAreNoDeeds())
		EXPECT_NE(names.find(joined('.', name, '\n')), names.npos) << name << " in Deeds.cpp is no member any more";
}
