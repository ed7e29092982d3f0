/*
 * Composes layout templates from small YAML texts and looks for fragments in the JSON that comes
 * out. Templates build on others with `use`, name short keys for deep fields with `sets`, and take
 * additions from other areas with `add to`. What contradicts itself has to end in a ContentError.
 */
#include "pack/Layout.h"

#include "engine/interface/Label.h"

#include <gtest/gtest.h>

namespace {
std::string composed(const std::string& templates, const std::string& name) {
	Layouts layouts;
	const Source file("test.yaml", YAML::Load(templates));
	layouts.read(file);
	layouts.checkAdditions();
	for (const std::string& each : layouts.names()) layouts.find(each, file); // in whatever order others are composed
	Output output;
	layouts.find(name, file).write(output);
	std::string text = output.text();
	// Without line breaks a test can look for a nested object as one piece of text.
	std::erase(text, '\n');
	return text;
}
} // namespace

TEST(Layouts, TemplatesSayOnlyWhatDiffers) {
	// Heading's `letters: 60` goes through Text's `sets` to Label.m_style.size and replaces 36,
	// while `wrap` is inherited and `rim` joins them.
	const std::string templates = R"(
Text:
  sets: {text: Label.m_text, letters: Label.m_style.size}
  Label: {m_style: {size: 36, wrap: false}}
Heading: {use: Text, letters: 60, Label: {m_style: {rim: 0.1}}}
Sign: {Name: {use: Heading, text: Mill}, Place: {use: Heading, text: North}}
)";
	const auto label = [&](const std::string& text) {
		return composed(templates, "Sign").find(text) != std::string::npos;
	};
	EXPECT_TRUE(label(R"({"Label":{"m_style":{"wrap":false,"size":60,"rim":0.1},"m_text":"Mill"}})"))
	    << composed(templates, "Sign");
	EXPECT_TRUE(label(R"("m_text":"North")"));
	EXPECT_NE(composed(templates, "Text").find(R"({"Label":{"m_style":{"size":36,"wrap":false}}})"), std::string::npos)
	    << "what is built on a template leaves it as it was";
	EXPECT_THROW(composed("A: {use: B}\nB: {use: A}", "A"), ContentError);
}

TEST(Layouts, ADerivedClassTakesThePlaceOfItsBase) {
	const std::string templates = R"(
Popup: {sets: {state: Window.m_state}, Window: {m_isBase: false}}
Exit: {use: Popup, ExitPopup: , state: Settings}
)";
	const std::string exit = composed(templates, "Exit");
	// ExitPopup keeps Window's m_isBase, and `state`, which `sets` aims at Window, lands in
	// ExitPopup too.
	EXPECT_NE(exit.find(R"([{"ExitPopup":{"m_isBase":false,"m_state":"Settings"}}])"), exit.npos) << exit;
}

TEST(Layouts, TwoAreasCannotSetOneKeyApart) {
	// Reading and composing both happen in here, so the error may come from either step.
	const auto composeWith = [](const std::string& second) {
		const Source bar("bar.yaml", YAML::Load("Bar: {Stall: {active: false, sets: {press: Button.OnClick}}}"));
		Layouts layouts;
		layouts.read(bar);
		layouts.read(Source("first.yaml", YAML::Load("add to Bar/Stall: {active: true, press: A.Show}")));
		layouts.read(Source("second.yaml", YAML::Load("add to Bar/Stall: " + second)));
		layouts.find("Bar", bar);
	};
	EXPECT_NO_THROW(composeWith("{active: true, at: [1, 2]}"));
	// The last of these sets the same field as `press: A.Show`, only by its full path, and must
	// clash all the same.
	for (const char* wrong : {"{active: false}", "{press: B.Show}", "{Button: {OnClick: B.Show}}"}) {
		EXPECT_THROW(composeWith(wrong), ContentError) << wrong;
	}
}

TEST(Layouts, AreasAddToATemplateButTakeNothingAway) {
	const std::string bar = "Bar: {Left: {Help: }}\nHall: {Top: {use: Bar}}\n";
	// Hall only uses Bar and still gets what is added to it. Mark goes into Stall before the line
	// that adds Stall, so the order of additions doesn't matter.
	const std::string hall = composed(bar + "add to Bar/Left/Stall: {Mark: }\nadd to Bar/Left: {Stall: }", "Hall");
	EXPECT_LT(hall.find("Help"), hall.find("Stall"));
	EXPECT_NE(hall.find("Mark"), std::string::npos);

	// These add what is there already, take something away, or name a place or template that
	// doesn't exist.
	for (const char* wrong : {"add to Bar/Left: {Help: }", "add to Bar/Left: {without: Help}",
	                          "add to Bar/Right: {Stall: }", "add to scenes/Bar: {Stall: }"}) {
		EXPECT_THROW(composed(bar + wrong, "Hall"), ContentError) << wrong;
	}
}
