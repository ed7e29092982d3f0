/*
 * Takes a name and a password, submits them and stays open until the server accepts them or the
 * player gives up. Both buttons end in send, which runs waitForVerdict; an accepted verdict closes
 * the window, and another one is shown in it for a new try.
 */
#include "online/accounts/SignInSheet.h"

#include "core/texts/ReadXML.h"
#include "engine/base/Unicode.h"
#include "engine/data/Preferences.h"
#include "online/accounts/GPGManager.h"
#include "services/online/OnlineServer.h"

LISTED(SignInSheet)

namespace {
constexpr const char* lastNameKey = "SignInName";
}

void SignInSheet::Show() {
	Window::Show();
	if (m_name->text().empty()) m_name->setText(Preferences::instance().text(lastNameKey));
	m_server->setText(OnlineServer::address());
	m_verdict->setText("");
	m_progress->object()->setActive(false);
	(m_name->text().empty() ? m_name : m_password)->select();
}

void SignInSheet::Hide() {
	const GameServices& services = GameServices::instance();
	// This lasting mark is set here and not in closed(), since a scene that merely ends must not
	// count as the player's refusal.
	if (!services.isAuthenticated() && !services.isServerAway()) GPGManager::setSignedOut(true);
	Window::Hide();
}

void SignInSheet::closed() {
	m_password->clear();
	if (!GameServices::instance().isAuthenticated()) GameServices::instance().decline();
}

void SignInSheet::send(bool isNewAccount) {
	// While a verdict is awaited, a second press of either button starts nothing.
	if (!m_waiting) m_waiting = start(waitForVerdict(isNewAccount));
}

Task SignInSheet::waitForVerdict(bool isNewAccount) {
	m_verdict->setText(ReadXML::getString(ReadXML::Splashscreen, "signin_waiting"));
	m_progress->object()->setActive(true);
	m_progress->StartLoading();
	// Trimmed once and kept, so the name remembered below is the one that was submitted, even if
	// the field changes during the wait.
	const std::string name = Unicode::trimmed(m_name->text());
	co_await GameServices::instance().submit(name, m_password->text(), isNewAccount);
	const GameServices::Verdict verdict = GameServices::instance().verdict();
	m_progress->object()->setActive(false);
	if (verdict == GameServices::Verdict::Accepted) {
		Preferences::instance().set(lastNameKey, name);
		co_return Hide();
	}
	// A name that is taken leads back to the name's field, any other refusal to the password.
	m_verdict->setText(ReadXML::getString(ReadXML::Splashscreen, joined("signin_", verdict)));
	(verdict == GameServices::Verdict::NameTaken ? m_name : m_password)->select();
}
