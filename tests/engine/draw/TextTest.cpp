/*
 * Reads tags out of texts and lays the texts out in lines, then checks looks, line counts, sizes
 * and the places of links and carets. Widths are compared with what the layout itself measures for
 * the same style, so that the tests don't depend on exact letter widths. RichText is checked
 * through a written form of its characters, the layout through its results for a given area.
 */
#include "engine/base/Unicode.h"
#include "engine/draw/RichText.h"
#include "engine/draw/TextLayout.h"

#include <gtest/gtest.h>

namespace {
// A text with a mark wherever the look of its characters changes: [color, scale, marks, link].
std::string described(std::string_view text, const TextStyle& style = {}) {
	const RichText rich(text, style);
	// Starts with the look of the style itself, so that text without tags gets no mark.
	std::string result, last = joined("[", style.color.text().substr(1, 6), "]");
	for (const RichText::Character& character : rich.characters) {
		std::string look = joined("[", character.color.text().substr(1, 6));
		if (character.scale != 1) look += joined(" ", character.scale);
		if (character.marks) look += joined(" m", character.marks);
		// The link is an index into the links of the text, and negative where there is none.
		if (character.link >= 0) look += joined(" ", rich.links[character.link]);
		look += "]";
		if (look != last) result += look;
		last = look;
		result += Unicode::encode({&character.character, 1});
	}
	return result;
}
} // namespace

TEST(RichText, readsTagsAndToleratesWhatIsWrongWithThem) {
	// Marks add up: 2 for italics and 4 for underlining make 6, and closing one leaves the other,
	// even out of order. An inner size replaces the outer one, so 72 gives 2 and not 1.6. Tags
	// with values that make no sense stay as text, while stray closing tags vanish. Each broken
	// byte becomes one replacement character.
	const std::pair<const char*, const char*> cases[] = {
	    {"plain", "plain"},
	    {"a<b>b</b>c", "a[FFFFFF m1]b[FFFFFF]c"},
	    {"<i><u>x</i>y</u>z", "[FFFFFF m6]x[FFFFFF m4]y[FFFFFF]z"},
	    {"<s>x", "[FFFFFF m64]x"},
	    {"<color=green>open", "[008000]open"},
	    {"stray</color></b></size></link> end", "stray end"},
	    {"<#FF1E1E>a<color=#00FF0080>b</color>c</color>d", "[FF1E1E]a[00FF00]b[FF1E1E]c[FFFFFF]d"},
	    {"<size=80%>a<size=72>b</size>c</size>d", "[FFFFFF 0.8]a[FFFFFF 2]b[FFFFFF 0.8]c[FFFFFF]d"},
	    {"<link=\"shop\">buy</link>!", "[FFFFFF shop]buy[FFFFFF]!"},
	    {"3 < 4 > 2, <3 <unknown> <color=nocolour> <size=-1> <size=nan> <#12>",
	     "3 < 4 > 2, <3 <unknown> <color=nocolour> <size=-1> <size=nan> <#12>"},
	    {"cut <color=#FF", "cut <color=#FF"},
	    {"<", "<"},
	    {"a\r\nb", "a\nb"},
	    {"bad \xff\xc3 \xe6\x97 end\xe6", "bad \uFFFD\uFFFD \uFFFD\uFFFD end\uFFFD"},
	};
	for (const auto& [text, expected] : cases) EXPECT_EQ(described(text), expected);
	EXPECT_EQ(described("<b>typed</b>", {.literal = true}), "<b>typed</b>");
}

TEST(TextLayout, breaksLinesBetweenWords) {
	const TextStyle style{.size = 40};
	// The measure for all cases: an area in which "one two" just fits, with 1 to spare for
	// rounding.
	const float width = TextLayout::preferredSize("one two", style).x;
	// Spaces at the end take no room, but a line break at the end opens another line, and an empty
	// text still has one. A word too long for a line is broken inside.
	const std::pair<const char*, int> cases[] = {
	    {"one two", 1},       {"one two three", 2},         {"one two   ", 1},         {"one\ntwo\n", 3}, {"", 1},
	    {"one-two-three", 3}, {"averyveryverylongword", 4}, {"日本語日本語日本語", 3},
	};
	for (const auto& [text, lines] : cases) {
		TextLayout layout;
		layout.set(text, style, {0, 0, width + 1, 1000});
		EXPECT_EQ(layout.lines(), lines) << text;
		EXPECT_LE(layout.size().x, width + 1) << text;
	}
}

TEST(TextLayout, leavesNoWordAlone) {
	const TextStyle style{.size = 40};
	const std::string text = "Bring all that you have and then take";
	const float width = TextLayout::preferredSize(text, style).x;
	// At width - 1 only the last word would have to move down. Instead both lines must stay below
	// 62.5 % of the full width, 1.25 times an even half.
	for (const auto& [area, lines] : {std::pair{width - 1, 2}, {width / 2, 3}, {width + 1, 1}}) {
		TextLayout layout;
		layout.set(text, style, {0, 0, area, 1000});
		EXPECT_EQ(layout.lines(), lines);
		EXPECT_LT(layout.size().x, width / static_cast<float>(lines) * 1.25f) << "lines of like length";
	}
}

TEST(TextLayout, shrinksUntilTheTextFits) {
	TextLayout layout;
	const std::string text = "A long text that has to shrink quite a bit";
	layout.set(text, {.size = 60, .smallestSize = 10}, {0, 0, 300, 100});
	EXPECT_LT(layout.fontSize(), 60);
	// It must stop near the largest size that fits, not fall to the smallest allowed.
	EXPECT_GT(layout.fontSize(), 20);
	EXPECT_LE(layout.size().x, 300.1f);
	EXPECT_LE(layout.size().y, 100.1f);
	// The text doesn't fit at 50 either, but the smallest size wins over the area.
	layout.set(text, {.size = 60, .smallestSize = 50}, {0, 0, 300, 100});
	EXPECT_FLOAT_EQ(layout.fontSize(), 50);
	// The same layout must find back to the full size after it had shrunk.
	layout.set("Short", {.size = 60, .smallestSize = 10}, {0, 0, 300, 100});
	EXPECT_FLOAT_EQ(layout.fontSize(), 60);
}

TEST(TextLayout, findsLinksAndCaretsWhereTheLettersAre) {
	for (const TextAlign align : {TextAlign::Left, TextAlign::Centre, TextAlign::Right}) {
		TextLayout layout;
		layout.set("go <link=shop>there</link>\nnow", {.size = 40, .align = align}, {100, 100, 500, 200});
		// "go there" has 8, the line break counts as one and "now" has 3; tags don't count.
		EXPECT_EQ(layout.characters(), 12);
		for (int i = 0; i <= layout.characters(); ++i) {
			const Rect caret = layout.caret(i);
			EXPECT_EQ(layout.caretAt(caret.centre()), i);
			// A little to the right of a caret is the letter after it, so the link covers carets 3
			// to 7, the letters of "there".
			const std::string link = layout.linkAt(caret.centre() + Vec2{2, 0});
			EXPECT_EQ(link, i >= 3 && i < 8 ? "shop" : "") << i;
		}
		EXPECT_EQ(layout.linkAt({0, 0}), "");
		// Heights grow upwards: far up on the left is the start of the text, far down on the right
		// its end.
		EXPECT_EQ(layout.caretAt({-1000, 1000}), 0);
		EXPECT_EQ(layout.caretAt({1000, -1000}), 12);
	}
}

TEST(TextLayout, hasACaretInAnEmptyText) {
	TextLayout layout;
	layout.set("", {.size = 40, .align = TextAlign::Left}, {100, 100, 500, 50});
	// The caret has no width and stands at the left edge of the area, as the text is aligned
	// there.
	EXPECT_EQ(layout.caret(0), (Rect{100, 100, 0, 50}));
	EXPECT_EQ(layout.caretAt({300, 120}), 0);
}
