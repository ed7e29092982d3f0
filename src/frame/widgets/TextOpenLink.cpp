/*
 * Looks up the link under the tap; a tap beside the links ends without a sound or a log entry.
 */
#include "frame/widgets/TextOpenLink.h"

#include "engine/application/Platform.h"
#include "frame/sound/TapSound.h"

LISTED(TextOpenLink)

void TextOpenLink::clicked(Vec2 point) {
	const std::string link = find<Label>()->linkAt(point);
	if (link.empty()) return;
	Log::info("Link clicked: ", link);
	TapSound::instance().play();
	// Virtual, so a subclass can send the link elsewhere while the sound and the log entry stay.
	OpenLink(link);
}

void TextOpenLink::OpenLink(const std::string& link) { Platform::openAddress(link); }
