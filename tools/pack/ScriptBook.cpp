/*
 * Builds a CutsceneDialog record from each dialog of a sheet and collects what is said in it as
 * texts. A step is a few words, perhaps with a value behind them: fieldsOf looks the words up,
 * readSteps adds the speech or further fields, and the stage settles where the speaker stands.
 * Records and texts pile up over the calls of read.
 */
#include "pack/ScriptBook.h"

#include "engine/base/Text.h"
#include "story/dialog/CutsceneLine.h"

#include <sstream>

namespace {
// The values are cloned so that steps with the same word share no nodes with each other or with
// the word's entry.
void takeOver(YAML::Node step, const Source& fields) {
	for (const auto& [field, unused, value] : fields.members()) step[field] = YAML::Clone(value.node());
}
} // namespace

void ScriptBook::read(const Source& file) {
	const std::string sheet = file.member("sheet").text();
	for (const auto& [name, key, dialog] : file.member("dialogs").members()) {
		YAML::Node fields;
		if (dialog.isMap()) takeOver(fields, dialog);
		fields["sheet"] = sheet;
		fields["lines"] = readSteps(sheet, name, dialog.isMap() ? dialog.member("lines") : dialog);
		m_records.push_back({"CutsceneDialog", "dialogs/" + name, {key.place().file, fields}, key.place()});
	}
}

YAML::Node ScriptBook::readSteps(const std::string& sheet, const std::string& dialog, const Source& steps) {
	YAML::Node lines(YAML::NodeType::Sequence);
	Stage stage;
	int said = 0;
	for (const Source& source : steps.items()) {
		// A bare step has words but no value, so the words themselves must bring an m_lineMode.
		const auto parts = source.isMap() ? source.members() : std::vector<Source::Member>{{"", source, {}}};
		if (parts.size() != 1) source.fail("a step is one line");
		const Source& rest = parts.front().value;
		YAML::Node step = fieldsOf(parts.front().keySource);
		if (rest.node().IsScalar()) {
			if (!step["speaker"]) source.fail("nobody says this");
			// Only spoken steps count: the first two in a dialog "intro" become intro_1 and
			// intro_2, whatever is done between them.
			m_texts.push_back({sheet, joined(dialog, "_", ++said), rest});
			step["lineString"] = m_texts.back().id;
		} else {
			takeOver(step, rest);
			if (!step["m_lineMode"]) source.fail("nothing is said or done here");
		}
		stage.place(step);
		lines.push_back(step);
	}
	return lines;
}

YAML::Node ScriptBook::fieldsOf(const Source& words) const {
	YAML::Node step(YAML::NodeType::Map);
	std::istringstream text(words.text());
	for (std::string word; text >> word;) {
		// The cast goes before expressions, and these before m_words; of two words that set the
		// same field, the later wins.
		if (m_cast.member(word).node().IsDefined()) {
			step["speaker"] = word;
		} else if (enumValue<CutsceneLine::SpeakerExpression>(word)) {
			step["expression"] = word;
		} else if (const Source meaning = m_words.member(word); meaning.node().IsDefined()) {
			takeOver(step, meaning);
		} else {
			words.fail(joined("\"", word, "\" is neither in the cast, nor an expression, nor in words.yaml"));
		}
	}
	return step;
}

// Speakers keep their places, and a new one faces whoever spoke last. A step without a speaker stays where the last
// was.
void ScriptBook::Stage::place(YAML::Node step) {
	const std::string speaker = step["speaker"].as<std::string>("");
	const auto own = std::ranges::find_if(m_speakers, [&](const auto& place) { return place.second == speaker; });
	if (step["speakerID"]) {
		m_last = step["speakerID"].Scalar();
	} else if (own != m_speakers.end()) {
		m_last = own->first;
	} else if (!speaker.empty()) {
		// With three new speakers A, B and C, A gets ALowerLeft, B SLowerRight, and C takes
		// ALowerLeft from A, who counts as new after that.
		m_last = m_last.ends_with("Left") ? "SLowerRight" : "ALowerLeft";
	}
	step["speakerID"] = m_last;
	// Whoever moves must leave the old place first, or one speaker would hold two.
	if (own != m_speakers.end()) m_speakers.erase(own);
	if (!speaker.empty()) m_speakers[m_last] = speaker;
}
