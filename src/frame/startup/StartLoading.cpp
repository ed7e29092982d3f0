#include "frame/startup/StartLoading.h"

#include "engine/assets/Assets.h"
#include "frame/texts/ReadXML.h"

LISTED(StartLoading)

void StartLoading::created() { ReadXML::LoadOneXMLFile(*Assets::find<TextFile>("Splashscreen_ENG_localization")); }
