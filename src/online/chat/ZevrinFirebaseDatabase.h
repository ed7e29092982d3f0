#pragma once

#include "engine/scene/Persistent.h"

class ServerCall;

// The chat on the server, and the record by which it knows the player.
class ZevrinFirebaseDatabase : public Persistent<ZevrinFirebaseDatabase> {
public:
	struct Message {
		std::string uid, UserName, Text;
		std::string Timestamp; // "2027-03-05T14-07-09_250", in UTC; no other message has it
	};

	// Empty while nobody is signed in.
	static const std::string& getUID();
	// As others read it: the avatar's, or the account's while the garrison may be a friend's.
	static std::string playerName();

	// The language in whose room the player speaks; their name and the garrison's level, once it is known to be theirs.
	// The callback hears whether the server has them.
	void SendInitPlayerData(Action<bool> callback) { start(SendInitPlayerDataCo(std::move(callback))); }
	// What became of a message.
	CLASS_ENUM(Outcome, Said, TooOften, SignedOut, NoAnswer, Refused)
	// The number is the message's own, also when it is sent again, so that it is never said twice.
	void SetChatMsg(std::string msg, std::string number, Action<Outcome> callback) {
		start(SetChatMsgCo(std::move(msg), std::move(number), std::move(callback)));
	}
	// The oldest first; none when they can't be read.
	static Task getChatMessages(std::optional<std::vector<Message>>& messages);

private:
	static ServerCall playerRecord();
	static Task SendInitPlayerDataCo(Action<bool> callback);
	static Task SetChatMsgCo(std::string msg, std::string number, Action<Outcome> callback);
	static Outcome outcomeOf(const ServerCall& call);

	FIELDS(ZevrinFirebaseDatabase)
};
