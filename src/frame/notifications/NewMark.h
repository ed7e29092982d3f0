#pragma once

#include "engine/draw/Visual.h"

class Window;

// A mark on something new to look at. Of those on one screen only the first is seen, and the next once the player has
// looked there, so that a mark always says what to look at next. What can be collected has a mark without this.
class NewMark : public Visual {
public:
	// Whether a mark that is lit has its turn, if it is one of these at all.
	static bool isSeen(const Object& mark);

	void surround(Surroundings& surroundings) override;

private:
	bool hasTurn() const;
	void created() override;
	void enabled() override;
	void disabled() override;
	Ref<Window> screen() const;

	int m_turn = 0; // those with a higher one come later; else it goes as the screen was made

	int m_number = 0;

	FIELDS(NewMark, m_turn)
};
