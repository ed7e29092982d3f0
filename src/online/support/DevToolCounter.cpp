/*
 * Counts taps and activates the button from the eleventh on, unless OnlineServer::isOwn() holds.
 */
#include "online/support/DevToolCounter.h"

#include "services/online/OnlineServer.h"

LISTED(DevToolCounter)

void DevToolCounter::IncreaseDevToolCounter() {
	constexpr int tapsNeeded = 11;
	if (++m_devToolCounter >= tapsNeeded && !OnlineServer::isOwn()) m_DevToolButton->setActive(true);
}
