#pragma once

#include "engine/scene/Persistent.h"

// The chat on the server, and the record by which it knows the player.
class ZevrinFirebaseDatabase : public Persistent<ZevrinFirebaseDatabase> {
public:
	struct Message {
		std::string uid, UserName, Text;
		std::string Timestamp; // "2027-03-05T14-07-09_250", in UTC; no other message has it
	};

	// Empty while nobody is signed in.
	static const std::string& getUID();
	// As others read it: the avatar's, or with the account's where it is the title that everybody begins with.
	static std::string playerName();

	// The player's name, the garrison's level, and the language in whose room the player speaks.
	void SendInitPlayerData() { start(SendInitPlayerDataCo()); }
	void SetChatMsg(std::string msg, Action<bool> callback) {
		start(SetChatMsgCo(std::move(msg), std::move(callback)));
	}
	// The oldest first; none when they can't be read.
	static Task getChatMessages(std::optional<std::vector<Message>>& messages);

private:
	static Task SendInitPlayerDataCo();
	static Task SetChatMsgCo(std::string msg, Action<bool> callback);

	FIELDS(ZevrinFirebaseDatabase)
};
