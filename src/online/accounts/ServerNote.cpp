#include "online/accounts/ServerNote.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "services/online/OnlineServer.h"

LISTED(ServerNote)

void ServerNote::enabled() {
	find<Label>()->setText(OnlineServer::isOwn() ? ReadXML::getString(m_own)
	                                             : filled(ReadXML::getString(m_shared), OnlineServer::address()));
}
