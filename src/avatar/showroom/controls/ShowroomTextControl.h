#pragma once

#include "avatar/showroom/ShowroomTextObject.h"
#include "avatar/showroom/controls/ShowroomControl.h"
#include "engine/interface/TextField.h"
#include "frame/widgets/RowList.h"

// What a text says, and in what colour and style.
class ShowroomTextControl : public ShowroomControl {
public:
	void editText(const std::string& typed);
	void changeColor(Color color);
	// From the three sliders.
	void mixColor();
	// Switches "bold", "italic", "underline" or "strikethrough".
	void formatText(const std::string& formating);

private:
	bool fits(Ref<ShowroomObject> target) const override { return bool(target.as<ShowroomTextObject>()); }
	void show() override;
	ShowroomTextObject& text() const { return *m_target.as<ShowroomTextObject>(); }

	Ref<TextField> m_inputField;
	Ref<Slider> m_redSlider, m_greenSlider, m_blueSlider;
	Ref<RowList> m_swatches;
	std::vector<Color> m_colors;

	bool m_isShowing = false; // the sliders are being set, one after another

	FIELDS(ShowroomTextControl, m_inputField, m_redSlider, m_greenSlider, m_blueSlider, m_swatches, m_colors)
	OPERATIONS(ShowroomTextControl, editText, mixColor, formatText)
};
