#pragma once

#include "engine/data/Values.h"

#include <functional>
#include <string>

// Names a text that the player reads, by its sheet and its id there: "Game/menu_exit" in content.
struct TextId {
	std::string sheet, id;

	bool empty() const { return id.empty(); }
	friend bool operator==(const TextId&, const TextId&) = default;

	// Where every text is known, as when content is packed, an unknown one is refused.
	static inline std::function<bool(const TextId&)> exists;
};

template<> struct JsonForm<TextId> {
	static void write(JsonWriter& writer, const TextId& text) {
		writer.value(std::string_view(text.empty() ? "" : joined(text.sheet, "/", text.id)));
	}
	static void read(JsonReader& reader, TextId& text) {
		const std::string name = reader.text();
		const auto slash = name.find('/');
		if (!name.empty() && slash == name.npos)
			reader.refuse(
			    joined("\"", name, "\" names no text: that takes a sheet and an id, as in Game/menu_exit_title"));
		text = name.empty() ? TextId{} : TextId{name.substr(0, slash), name.substr(slash + 1)};
		if (!text.empty() && TextId::exists && !TextId::exists(text))
			reader.refuse(joined("There is no text \"", name, "\""));
	}
};
