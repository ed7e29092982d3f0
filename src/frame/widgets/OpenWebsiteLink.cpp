/*
 * Hands the authored address to the platform when the operation is called.
 */
#include "frame/widgets/OpenWebsiteLink.h"

#include "engine/application/Platform.h"

LISTED(OpenWebsiteLink)

void OpenWebsiteLink::OpenLink() { Platform::openAddress(link); }
