#pragma once

#include "engine/interface/AuthoredEvent.h"
#include "engine/interface/Caret.h"
#include "engine/interface/Control.h"

// One line that the player types into. It takes all keys while it has the focus.
class TextField : public Control {
public:
	// Every change, also one made by code; not one made while this is being told.
	AuthoredEvent<std::string> OnChange;
	// Typing has ended, by Enter, by Escape or by going elsewhere, and the text is meant to hold.
	AuthoredEvent<std::string> OnSubmit;
	// It was the enter key. Who is to type on gets the field back by `typeOn`.
	AuthoredEvent<std::string> OnEnter;

	std::string text() const;
	void setText(std::string text);
	void clear() { setText({}); }
	// Whether a player could type as much.
	bool hasRoomFor(std::string_view text) const;
	// Begins typing, in place of what stands there.
	void select();
	// The same, but behind what stands there.
	void typeOn();
	void deselect();
	bool isTyping() const { return m_isTyping; }

	bool takesDrags() const override { return m_isTyping; }
	void pressed(Vec2 point) override;
	void dragged(Vec2 point) override;
	bool take(const Input::Stroke& stroke) override;
	void focusGained() override;
	void focusLost() override;

private:
	void created() override;
	void update() override { m_hasJustBegun = false; }
	void disabled() override;
	void focusChanged(bool focused) override;
	void quitting() override { deselect(); }

	void compose(std::u32string text);
	void keepComposition();
	bool takeCommand(Key key);
	void takeMove(const Input::Stroke& stroke);
	void moveCaret(int to, bool selects);
	void moveCaret(Vec2 to, bool selects);
	int wordEnd(int from, int step) const;
	void insert(std::u32string_view typed);
	std::u32string readable(std::u32string_view typed) const;
	void erase(int from, int to);
	std::u32string selected() const;
	int characterAt(Vec2 point) const;
	void changed();
	void showText();
	void keepCaretInView();
	void placeInputMethod() const;

	Ref<Label> m_label;
	Ref<Label> m_placeholder;  // stands there while nothing is typed
	int m_characterLimit = 0;  // 0 sets none
	bool m_isSecret = false;   // shows dots, and can't be copied from
	bool m_selectsAll = false; // on the press that begins typing, for what is rather replaced than added to
	std::string m_startText;

	std::u32string m_text;
	std::u32string m_composition;  // what an input method is about to insert
	int m_caret = 0, m_anchor = 0; // the selection lies between them
	bool m_isTyping = false, m_isTelling = false;
	bool m_hasJustBegun = false; // in this frame

	FIELDS(TextField, m_label, m_placeholder, m_characterLimit, m_isSecret, m_selectsAll, m_startText, OnChange,
	       OnEnter, OnSubmit)
	OPERATIONS(TextField, setText, clear, select, deselect)
};
