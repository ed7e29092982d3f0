/*
 * Fills the text field and sliders from the selected text, and writes edits back to its label.
 * Both directions meet in the same widgets, so m_isShowing marks when the control itself is
 * setting them.
 */
#include "avatar/showroom/controls/ShowroomTextControl.h"

#include <map>

LISTED(ShowroomTextControl)

void ShowroomTextControl::show() {
	m_swatches->show<Image>(m_colors, &Image::setColor, {this, &ShowroomTextControl::changeColor});
	const Color color = text().m_label->color();
	// Without the flag, setting red could mix it with the green and blue of the text shown before.
	m_isShowing = true;
	m_inputField->setText(text().text());
	m_redSlider->setValue(color.r);
	m_greenSlider->setValue(color.g);
	m_blueSlider->setValue(color.b);
	m_isShowing = false;
}

void ShowroomTextControl::editText(const std::string& typed) {
	// text() can't be used without a target.
	if (m_target && !m_isShowing) text().setText(typed);
}

void ShowroomTextControl::changeColor(Color color) {
	text().m_label->setColor(color);
	changed();
}

void ShowroomTextControl::mixColor() {
	if (!m_isShowing)
		text().m_label->setColor({m_redSlider->value(), m_greenSlider->value(), m_blueSlider->value(), 1});
}

void ShowroomTextControl::formatText(const std::string& formating) {
	static const std::map<std::string, TextStyle::Mark> marks{{"bold", TextStyle::Bold},
	                                                          {"italic", TextStyle::Italic},
	                                                          {"underline", TextStyle::Underline},
	                                                          {"strikethrough", TextStyle::Strikethrough}};
	if (!marks.contains(formating)) return Log::error("ShowroomTextControl - Invalid farmating: ", formating);
	TextStyle style = text().m_label->style();
	// Flips one mark and leaves the others: bold on an italic text gives both, and bold again
	// leaves italic.
	style.marks ^= marks.at(formating);
	text().m_label->setStyle(style);
	changed();
}
