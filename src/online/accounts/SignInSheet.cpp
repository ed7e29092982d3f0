#include "online/accounts/SignInSheet.h"

#include "core/texts/ReadXML.h"
#include "online/accounts/GPGManager.h"
#include "services/online/OnlineServer.h"

LISTED(SignInSheet)

void SignInSheet::Show() {
	Window::Show();
	m_server->setText(OnlineServer::address());
	m_verdict->setText("");
	m_progress->object()->setActive(false);
}

void SignInSheet::Hide() {
	if (!GameServices::instance().isAuthenticated()) GPGManager::setSignedOut(true);
	Window::Hide();
}

void SignInSheet::closed() {
	m_password->clear();
	if (!GameServices::instance().isAuthenticated()) GameServices::instance().decline();
}

void SignInSheet::send(bool isNewAccount) {
	if (!m_waiting) m_waiting = start(waitForVerdict(isNewAccount));
}

Task SignInSheet::waitForVerdict(bool isNewAccount) {
	m_verdict->setText(ReadXML::getString(ReadXML::Splashscreen, "signin_waiting"));
	m_progress->object()->setActive(true);
	m_progress->StartLoading();
	GameServices::Verdict verdict{};
	co_await GameServices::instance().submit(m_name->text(), m_password->text(), isNewAccount, verdict);
	m_progress->object()->setActive(false);
	if (verdict == GameServices::Verdict::Accepted) co_return Hide();
	m_verdict->setText(ReadXML::getString(ReadXML::Splashscreen, joined("signin_", verdict)));
}
