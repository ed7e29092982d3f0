#include "online/accounts/ServerNote.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/texts/LocalizeText.h"
#include "services/online/OnlineServer.h"

LISTED(ServerNote)

void ServerNote::created() { LocalizeText::OnLanguageChanged.add(this, &ServerNote::Read); }

void ServerNote::Read() {
	find<Label>()->setText(OnlineServer::isOwn() ? ReadXML::getString(m_own)
	                                             : filled(ReadXML::getString(m_shared), OnlineServer::address()));
}
