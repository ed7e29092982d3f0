#include "frame/texts/DisableIncorrectLangObjects.h"

#include "engine/data/Preferences.h"
#include "engine/scene/Object.h"
#include "frame/texts/Languages.h"

LISTED(DisableIncorrectLangObjects)

void DisableIncorrectLangObjects::created() {
	if (Preferences::instance().number("Language") != static_cast<int>(Languages::ENG)) object()->setActive(false);
}
