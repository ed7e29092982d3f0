#pragma once

#include "engine/assets/TextId.h"
#include "engine/interface/Label.h"

// Tells the player truly where things go: nowhere with the game's own server, or else to which address, and as whom.
class ServerNote : public Component {
private:
	void created() override;
	void enabled() override { Read(); }
	void Read();

	TextId m_own, m_shared; // the second has a {0} for the address
	TextId m_signedIn;      // in its place, with a {1} for the account's name; may be unset

	FIELDS(ServerNote, m_own, m_shared, m_signedIn)
};
