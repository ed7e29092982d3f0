#pragma once

#include "engine/draw/TextStyle.h"

#include <string>
#include <string_view>
#include <vector>

// A text taken apart into what is shown and what its tags say of it. Tags are <b>, <i>, <u>, <s>, <size=30>,
// <size=80%>, <color=#RRGGBB>, <color=name>, <#RRGGBB>, <link=id> and what closes them. They may stay open, and
// closing ones may stand alone; anything else in angle brackets is text.
struct RichText {
	struct Character {
		char32_t character;
		float scale = 1; // of the style's size
		Color color;
		int marks = 0;
		int link = -1;
	};

	RichText(std::string_view text, const TextStyle& style);

	std::vector<Character> characters;
	std::vector<std::string> links;
};
