#pragma once

#include "engine/interface/Label.h"
#include "engine/interface/TextField.h"
#include "frame/screens/Window.h"
#include "frame/widgets/LoadingBar.h"
#include "services/online/GameServices.h"

// Asks for the name and the password of an account on the server, or for those of a new one. The name that worked last
// on this computer stands there already. A player who closes the window declines, but not one who never saw it, since
// its scene ended, or whom the server didn't answer.
class SignInSheet : public Window {
public:
	void Show() override;
	void Hide() override;
	void SignIn() { send(false); }
	void CreateAccount() { send(true); }

private:
	void closed() override;
	void send(bool isNewAccount);
	Task waitForVerdict(bool isNewAccount);

	Ref<TextField> m_name, m_password;
	Ref<Label> m_server, m_verdict;
	Ref<LoadingBar> m_progress; // shown while the server thinks
	Ref<RunningTask> m_waiting;

	FIELDS(SignInSheet, m_name, m_password, m_server, m_verdict, m_progress)
	OPERATIONS(SignInSheet, SignIn, CreateAccount)
};
