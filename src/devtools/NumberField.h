#pragma once

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/TextField.h"

#include <functional>
#include <optional>

class RowList;

// One of the player's numbers that developers can type.
struct NumberEntry {
	// Nothing for all but digits, and for more than a number can hold.
	static std::optional<int> parse(std::string_view text);
	// Writes the number and saves. False, with nothing changed, when the text is none or the number is refused.
	bool enter(std::string_view text) const;

	std::string name;
	std::function<int()> read;
	std::function<bool(int)> write; // false refuses
	std::vector<Ref<Sprite>> icons;
};

// Shows a NumberEntry as it is now, and takes a new value. Enter leads on to the next field, unless it was refused.
class NumberField : public Component {
public:
	static void showAll(RowList& list, const std::vector<NumberEntry>& entries);
	void FocusInput() { m_input->select(); }

private:
	void show(const NumberEntry& entry);
	void created() override;
	void update() override;
	void submit(std::string text);
	Task MoveFocus();
	Ref<NumberField> next() const;

	Ref<Label> m_name;
	Ref<TextField> m_input;
	std::vector<Ref<Image>> m_icons;

	NumberEntry m_entry;
	std::string m_shown;
	bool m_wasRefused = false;

	FIELDS(NumberField, m_name, m_input, m_icons)
};
