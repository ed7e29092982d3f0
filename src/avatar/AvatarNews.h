#pragma once

// Parts of the avatar that came since the player was last in its editor. Only for them do the marks show that lead
// there: those left unclaimed are marked in the editor itself.
class AvatarNews {
public:
	static bool isOn();
	static void lookAt();
};
