/*
 * Declares classes with the field macros, writes them as JSON, reads them back and calls their
 * operations by name. Two helpers carry a value through the writer and the reader, and the reading
 * one throws at the first fault, whereas readDocument reports faults to a handler and can go on.
 * The classes bring together a list of a base class, a renamed field, an enum with a gap and an
 * overloaded operation.
 */
#include "engine/data/Fields.h"

#include <gtest/gtest.h>

#include <limits>

namespace {
// Epic counts on from Rare and is 5, the number that m_grade is written as below.
ENUM(Grade, Common, Rare = 4, Epic)

class Buff {
public:
	virtual ~Buff() = default;
	int m_left = 0;

	FIELDS(Buff, m_left)
};

class TimedBuff : public Buff {
public:
	double m_until = 0;

	// Names only the class's own field. Those of the base are written before it, as m_left before
	// m_until.
	FIELDS(TimedBuff, m_until)
};
// A document can name this class in $type. A plain Buff, the type that the list declares, is
// written without one.
LISTED(TimedBuff)

class LongBuff : public Buff {
	// PlainBuff has no such fields, so a place among the fields that was remembered from this
	// class would be wrong there.
	int m_first = 0, m_second = 0, m_third = 0;

	FIELDS(LongBuff, m_first, m_second, m_third)
};
LISTED(LongBuff)

class PlainBuff : public Buff {
	FIELDS(PlainBuff)
};
LISTED(PlainBuff)

class Purse {
public:
	int m_coins = 1;

	// Documents call this field m_gold, and the code m_coins.
	FIELDS(Purse, SAVED_AS(m_coins, m_gold))
};

class Record {
public:
	std::string m_name = "Bram";
	std::vector<std::unique_ptr<Buff>> m_buffs;
	std::map<Grade, int> m_counts;
	Purse m_purse;
	Grade m_grade = Grade::Epic;
	float m_share = 1e-7f;
	std::optional<bool> m_choice;

	int Total() const { return 7; }
	// The kind of the authored argument has to choose between these two.
	void Show(bool) { m_name = "bool"; }
	void Show(int) { m_name = "int"; }
	void Pick(Grade grade) { m_grade = grade; }
	void Hide() { m_name = "hidden"; }

	FIELDS(Record, m_name, m_buffs, m_counts, m_purse, m_grade, m_share, m_choice)
	PROPERTIES(Record, Total)
	OPERATIONS(Record, Show, Pick, Hide)
};
LISTED(Record)

template<class T> std::string written(const T& value, JsonWriter::Style style = {}) {
	JsonWriter writer(style);
	writeValue(writer, value);
	return writer.take();
}

template<class T> T read(std::string_view text) {
	// Fields that the text doesn't mention keep the values they are given here.
	T value{};
	JsonReader reader(text);
	readValue(reader, value);
	// Refuses a text that goes on after the value.
	reader.end();
	return value;
}
} // namespace

TEST(Fields, DocumentReadsBack) {
	Record record;
	record.m_buffs.push_back(std::make_unique<Buff>());
	record.m_buffs.push_back(std::make_unique<TimedBuff>());
	record.m_counts[Grade::Rare] = 3;
	const std::string text = written(record, {.indent = 2});
	EXPECT_EQ(text, R"({
  "m_name": "Bram",
  "m_buffs": [
    {
      "m_left": 0
    },
    {
      "$type": "{anonymous}.TimedBuff, Tarnwick",
      "m_left": 0,
      "m_until": 0.0
    }
  ],
  "m_counts": {
    "Rare": 3
  },
  "m_purse": {
    "m_gold": 1
  },
  "m_grade": 5,
  "m_share": 1E-07,
  "m_choice": null,
  "Total": 7
})");
	// Comparing the texts covers the derived class, the enum as a key and the unset choice at
	// once. Total is only written; on reading it is passed over.
	EXPECT_EQ(written(read<Record>(text), {.indent = 2}), text);
	// An unknown name is skipped with all that it holds, an empty object keeps its defaults, and
	// an enum is read by its name as well as by its number.
	const auto partial = read<Record>(R"({"unknown": [{"a": 1}], "m_purse": {}, "m_grade": "Rare"})");
	EXPECT_EQ(partial.m_purse.m_coins, 1);
	EXPECT_EQ(partial.m_grade, Grade::Rare);
}

TEST(Fields, OnlyFittingClassesAreMade) {
	// Purse exists but is no Buff, and the name after it belongs to no class at all.
	EXPECT_THROW(read<Record>(R"({"m_buffs": [{"$type": "{anonymous}.Purse, Tarnwick"}]})"), JsonError);
	EXPECT_THROW(read<Record>(R"({"m_buffs": [{"$type": "No.Such, Tarnwick"}]})"), JsonError);
	// The second $type replaces the LongBuff after a field of it has been read, so m_left has to
	// land in the new object.
	const auto record = read<Record>(R"({"m_buffs": [{"$type": "{anonymous}.LongBuff, Tarnwick", "m_second": 1,
	                                                  "$type": "{anonymous}.PlainBuff, Tarnwick", "m_left": 3}]})");
	EXPECT_EQ(record.m_buffs.at(0)->m_left, 3) << "the last class named counts";
}

TEST(Fields, WhatIsUnusableCostsOnlyItself) {
	Record record;
	// The handler's true lets reading go on. "many" is no number and 7 is no buff, so these two
	// are dropped while their neighbours stay.
	readDocument(
	    R"({"m_counts": {"Rare": "many", "Epic": 2}, "m_buffs": [7, {"m_left": 3}], "m_purse": {"m_gold": 4}})", record,
	    [](const std::exception&) { return true; });
	EXPECT_EQ(record.m_counts.size(), 1u);
	EXPECT_EQ(record.m_counts[Grade::Epic], 2);
	ASSERT_EQ(record.m_buffs.size(), 1u);
	EXPECT_EQ(record.m_buffs[0]->m_left, 3);
	EXPECT_EQ(record.m_purse.m_coins, 4);
}

TEST(Fields, NumbersAreShortAndExact) {
	// As few digits as still give the same number, with a point or an exponent. JSON has no
	// infinity, so 0.0 stands in its place.
	const std::pair<double, const char*> cases[] = {
	    {3, "3.0"},
	    {0.1, "0.1"},
	    {-0.00001, "-1E-05"},
	    {1e20, "1E+20"},
	    {1.0 / 3, "0.3333333333333333"},
	    {123456789012345, "123456789012345.0"},
	    {std::numeric_limits<double>::infinity(), "0.0"},
	};
	for (const auto& [value, text] : cases) EXPECT_EQ(written(value), text);
	// Shortened as a float. As a double the same value would be 0.10000000149011612.
	EXPECT_EQ(written(0.1f), "0.1");
	EXPECT_THROW(read<int>("3000000000"), JsonError);
	for (const char* key : {"3000000000", "4th", ""})
		EXPECT_THROW((read<std::map<int, int>>(joined("{\"", key, "\": 1}"))), JsonError) << key;
}

TEST(Fields, NamesKeepWhatFollowsHalfACharacter) {
	// The last pair is half a character followed by an ordinary A. The half becomes the
	// replacement sign and the A is kept.
	EXPECT_EQ(read<std::string>(R"("\u017dofie \ud83d\ude3a, \ud83d\u0041nna")"), "Žofie 😺, \uFFFDAnna");
}

// Whatever is cut off or damaged is refused; nothing else happens.
TEST(Fields, DamagedTextIsRefused) {
	Record record;
	record.m_name = "Brön \"\\\n\x01 \xF0\x9F\x90\xB1";
	record.m_buffs.push_back(std::make_unique<TimedBuff>());
	const std::string text = written(record, {.indent = 2});
	EXPECT_EQ(read<Record>(text).m_name, record.m_name);
	// Each of these beginnings lacks at least the closing brace.
	for (std::size_t length = 0; length < text.size(); ++length) {
		EXPECT_THROW(read<Record>(std::string(text, 0, length)), JsonError) << length;
	}
	for (std::size_t at = 0; at < text.size(); ++at) {
		for (const char wrong : {'\0', '"', '{', '\\', '9'}) {
			std::string damaged = text;
			damaged[at] = wrong;
			// The changed text may still be valid, so success and a JsonError are both fine. Any
			// other exception or a crash fails the test.
			try {
				read<Record>(damaged);
			} catch (const JsonError&) {
			}
		}
	}
	// Such deep nesting has to end in an error before it uses up the stack.
	EXPECT_THROW(read<Record>(std::string(100000, '[')), JsonError);
	try {
		// The missing colon is on the third line, after two line breaks.
		read<Record>("{\n\"m_name\": \"a\",\n\"m_grade\" 3}");
		ADD_FAILURE();
	} catch (const JsonError& error) {
		EXPECT_EQ(error.line, 3);
	}
}

TEST(Fields, AuthoredCallsFindTheirOperation) {
	Record record;
	const auto call = [&](const char* name, const Argument& argument) {
		classInfo<Record>().operation(name)->call(&record, argument);
	};
	// A number chooses the overload for int, even when it is written with a point.
	call("Show", 2.0);
	EXPECT_EQ(record.m_name, "int");
	call("Show", true);
	EXPECT_EQ(record.m_name, "bool");
	call("Pick", "Common");
	EXPECT_EQ(record.m_grade, Grade::Common);
	call("Hide", {});
	EXPECT_EQ(record.m_name, "hidden");
	EXPECT_THROW(call("Pick", "Nobody"), std::runtime_error);
}

TEST(Fields, CurvesAreShortInContent) {
	// Two numbers make a point to pass through, and four make a whole key with its slopes. Three
	// are neither.
	EXPECT_EQ(read<Curve>("[[0, 0], [1, 1]]"), Curve());
	EXPECT_EQ(read<Curve>("\"linear\""), Curve::linear());
	const Curve curve({{0, 1, 0, 2}, {3, 4, -1, 0}});
	EXPECT_EQ(read<Curve>(written(curve)), curve);
	EXPECT_THROW(read<Curve>("[[0, 0, 1]]"), JsonError);
}
