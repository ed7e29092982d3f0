/*
 * Fills the label with one of three texts about the server, each time it is enabled and whenever
 * the language or the account changes.
 */
#include "online/accounts/ServerNote.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/texts/LocalizeText.h"
#include "services/online/GameServices.h"
#include "services/online/OnlineServer.h"

LISTED(ServerNote)

void ServerNote::created() {
	LocalizeText::OnLanguageChanged.add(this, &ServerNote::Read);
	GameServices::instance().OnChanged.add(this, &ServerNote::Read);
}

void ServerNote::Read() {
	if (OnlineServer::isOwn()) return find<Label>()->setText(ReadXML::getString(m_own));
	const std::string& name = GameServices::instance().accountName();
	// The text with the name needs both a name and an m_signedIn that is set; otherwise m_shared
	// stands in.
	const TextId& text = name.empty() || m_signedIn.empty() ? m_shared : m_signedIn;
	find<Label>()->setText(filled(ReadXML::getString(text), OnlineServer::address(), name));
}
