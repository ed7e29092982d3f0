#pragma once

#include "engine/scene/Component.h"

// Says when the keys come to the control on the same object, where that isn't in the tree's order.
class KeyTurn : public Component {
public:
	CLASS_ENUM(Turn, First, // what a player would press next: where Tab begins
	           Last,        // after all others, such as what leads back
	           Never,       // where only Escape may leave a game or a reward, and no stray Enter
	           Onward)      // first, and it costs nothing: where there is nothing else, Enter presses it at once

	Turn turn() const { return m_turn; }

private:
	Turn m_turn = Turn::First;

	FIELDS(KeyTurn, m_turn)
};
