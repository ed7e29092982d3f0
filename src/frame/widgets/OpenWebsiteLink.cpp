#include "frame/widgets/OpenWebsiteLink.h"

#include "engine/application/Platform.h"

void OpenWebsiteLink::OpenLink() { Platform::openAddress(link); }
