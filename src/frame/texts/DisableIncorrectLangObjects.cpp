/*
 * Compares the saved language with English on creation only, so a later change of language doesn't
 * touch the object.
 */
#include "frame/texts/DisableIncorrectLangObjects.h"

#include "core/texts/Languages.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Object.h"

LISTED(DisableIncorrectLangObjects)

void DisableIncorrectLangObjects::created() {
	if (Preferences::instance().number("Language") != static_cast<int>(Languages::ENG)) object()->setActive(false);
}
