#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Label.h"

#include <optional>

// A short message, such as why something can't be done, which goes away by itself after some frames. All of them stand
// in the same place, that of the window in front; only a question stands at its button.
class ErrorTooltip : public Component {
public:
	// Takes a text that the player can read. Where another one still shows, that is all this call ends: the new text
	// shows when it is asked for again.
	void showError(const std::string& str, float tooltipLife = s_usualLife);
	void showError(const std::string& str, Color textColor);
	void hideError();
	bool shows(const std::string& str) const { return isSeen() && m_errorText->text() == str; }
	// Whether one can be read, here or in another place.
	static bool isAnySeen() { return s_latest && s_latest->isSeen(); }
	// Ends the colour that a message has brought.
	void revertColor();

	static constexpr float s_usualLife = 120;

private:
	void update() override;
	bool isSeen() const;
	void setShown(bool shown);
	void findPlace();

	Ref<Animator> m_errorTooltip;
	Ref<Label> m_errorText;
	Ref<Object> m_bubble;
	bool m_isAtButton = false; // that it answers
	bool tooltip = false;
	float tooltipLife = s_usualLife;    // in frames
	std::optional<Color> m_revertColor; // the usual one, while a message has another
	static inline Ref<ErrorTooltip> s_latest;

	FIELDS(ErrorTooltip, m_errorTooltip, m_errorText, m_bubble, m_isAtButton)
	OPERATIONS(ErrorTooltip, hideError, revertColor)
};
