#include "frame/startup/StartLoading.h"

#include "frame/texts/LocalizationBundleLoader.h"

LISTED(StartLoading)

void StartLoading::created() { ReadXML::LoadSplashscreenLocalization(LocalizationBundleLoader::GetLang()); }
