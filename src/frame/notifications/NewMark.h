#pragma once

#include "engine/draw/Visual.h"

class Window;

// A mark, which always leads somewhere: who follows the marks comes to each new thing, looks at it, and so puts them
// out. A new thing is marked wherever it is in view. Of the ways to what isn't, one at a time has its mark, and none
// while there is something new to look at right here.
class NewMark : public Visual {
public:
	CLASS_ENUM(Kind, Gain, // something can be collected, here or behind it; always seen
	           News,       // the new thing itself, until the player has looked at it
	           Way)        // a door, a tab or an arrow that leads to one

	// Whether a mark that is lit can be seen, if it is one of these at all.
	static bool isSeen(const Object& mark);
	Kind kind() const { return m_kind; }

	void surround(Surroundings& surroundings) override;

private:
	bool isSeen() const;
	bool isOnOpenTab() const;
	void created() override;
	void enabled() override;
	void disabled() override;
	Ref<Window> screen() const;

	Kind m_kind = Kind::Way;
	int m_turn = 0; // ways with a higher one come later; else it goes as the screen was made

	int m_number = 0;

	FIELDS(NewMark, m_kind, m_turn)
};
