#pragma once

// True once the player has looked at the scene itself for a moment and pressed nothing. What opens by itself waits for
// it, so as not to get under the next tap: co_await until(PlayerRests());
class PlayerRests {
public:
	PlayerRests();
	bool operator()();

private:
	double m_since;
};
