#pragma once

#include "engine/interface/Label.h"
#include "engine/interface/TextField.h"
#include "engine/interface/Toggle.h"
#include "frame/screens/Window.h"
#include "online/support/SupportCase.h"

class RequestNumber;
class ServerCall;

// Takes a code from the server's keeper and carries out the repair behind it. The saved game, as it was before, goes to
// the keeper only where the player says so. While no game can be loaded, only a replacement of it is taken.
class Zevrin_DebugConsole : public Window {
public:
	void Show() override;
	void checkCode();

private:
	// Runs on when the console is closed, since a code works only once.
	static Task fetchTextFile(Ref<Zevrin_DebugConsole> console, std::string code, bool sendsSave);
	static Task lookUp(std::string code, const RequestNumber& number, std::string& text, const char*& failure);
	static Task sendSave(ServerCall upload);
	// In the account's name where there is one: some codes are for everybody once.
	static Task ask(ServerCall& call, const RequestNumber& number);
	void say(const char* id);

	Ref<TextField> m_text;
	Ref<Toggle> m_sendsSave;
	Ref<Label> m_status;
	static inline Ref<RunningTask> s_lookup;

	FIELDS(Zevrin_DebugConsole, m_text, m_sendsSave, m_status)
	OPERATIONS(Zevrin_DebugConsole, checkCode)
};
