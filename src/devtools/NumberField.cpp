/*
 * Checks typed numbers and ties them to rows of input fields. A submitted text goes through
 * NumberEntry::enter, which parses, writes and saves; update then shows what the entry reads, so a
 * refused number gives way to the present one. m_wasRefused carries the outcome from submit to
 * MoveFocus, which keeps the focus here or passes it on.
 */
#include "devtools/NumberField.h"

#include "core/Player.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/widgets/RowList.h"

#include <charconv>

LISTED(NumberField)

std::optional<int> NumberEntry::parse(std::string_view text) {
	int number = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	// The parse must reach the end of the text: "12" passes, but "12a", "-3", an empty text and a
	// number too big for an int give nothing.
	if (error != std::errc() || end != text.data() + text.size() || number < 0) return {};
	return number;
}

bool NumberEntry::enter(std::string_view text) const {
	const std::optional<int> number = parse(text);
	if (!number || !write(*number)) return false;
	Player::Save(false);
	return true;
}

void NumberField::showAll(RowList& list, const std::vector<NumberEntry>& entries) {
	list.show<NumberField>(entries, &NumberField::show);
}

void NumberField::created() {
	m_input->OnSubmit.add(this, &NumberField::submit);
	m_input->OnEnter.add({this, [this](const std::string&) { start(MoveFocus()); }});
}

void NumberField::show(const NumberEntry& entry) {
	m_entry = entry;
	object()->setName(entry.name);
	m_name->setText(entry.name);
	for (std::size_t i = 0; i < m_icons.size(); ++i) {
		m_icons[i]->object()->setActive(i < entry.icons.size());
		if (i < entry.icons.size()) m_icons[i]->setSprite(entry.icons[i]);
	}
	update();
}

void NumberField::update() {
	if (m_input->isTyping() || !m_entry.read) return;
	m_shown = joined(m_entry.read());
	if (m_input->text() != m_shown) m_input->setText(m_shown);
}

// A field that was only passed through writes nothing.
void NumberField::submit(std::string text) {
	// Unchanged text doesn't count as refused either, so Enter still leads on from it.
	m_wasRefused = text != m_shown && !m_entry.enter(text);
	if (m_wasRefused) GlobalErrorTooltipManager::instance().showTooltip(m_entry.name + " stays as it was.");
	update();
}

Task NumberField::MoveFocus() {
	co_await nextFrame(); // typing has ended by then
	if (const Ref<NumberField> field = m_wasRefused ? Ref<NumberField>(this) : next()) field->FocusInput();
}

Ref<NumberField> NumberField::next() const {
	const Ref<Object> list = object()->parent();
	// In a list of 3, the row at index 2 asks for place 3, gets an empty Ref, and the focus goes
	// nowhere.
	const auto place = static_cast<std::size_t>(object()->siblingIndex()) + 1;
	return place < list->childCount() ? list->child(place)->find<NumberField>() : Ref<NumberField>();
}
