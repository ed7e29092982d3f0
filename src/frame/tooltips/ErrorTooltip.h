#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Label.h"

#include <optional>

class Window;

// A short message, such as why something can't be done. It stands beside the button that it answers, or else at the
// upper edge of the screen, where the ground is free, and goes away by itself after some frames.
class ErrorTooltip : public Component {
public:
	// Takes a text that the player can read. Where another one still shows, that is all this call ends: the new text
	// shows when it is asked for again.
	void showError(const std::string& str, float tooltipLife = s_usualLife);
	void showError(const std::string& str, Color textColor);
	void hideError();
	// Ends the colour that a message has brought.
	void revertColor();

	static constexpr float s_usualLife = 120;

private:
	void update() override;
	void setShown(bool shown);
	void findPlace();

	Ref<Animator> m_errorTooltip;
	Ref<Label> m_errorText;
	Ref<Object> m_bubble;
	bool m_isGeneral = false; // always stands at the upper edge
	Ref<Window> m_window;     // over which it has found its place
	bool tooltip = false;
	float tooltipLife = s_usualLife;    // in frames
	std::optional<Color> m_revertColor; // the usual one, while a message has another

	FIELDS(ErrorTooltip, m_errorTooltip, m_errorText, m_bubble, m_isGeneral)
	OPERATIONS(ErrorTooltip, hideError, revertColor)
};
