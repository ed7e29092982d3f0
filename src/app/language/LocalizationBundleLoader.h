#pragma once

#include "core/texts/Languages.h"
#include "core/texts/ReadXML.h"
#include "engine/assets/Bundle.h"
#include "engine/scene/Persistent.h"

// Brings the texts of the player's language out of that language's bundle.
class LocalizationBundleLoader : public Persistent<LocalizationBundleLoader> {
public:
	// The language that the player chose; until then the desktop's, where the game speaks it, or English.
	static Languages GetLang();
	static Languages CheckSystemLang();

	// Languages without a bundle of their own are in the English one.
	static std::string GetLocBundleName(Languages language);

	// The callback follows once the bundle is there, or can't be had, unless another language was chosen meanwhile.
	void LoadLangBundle(Languages language, Action<> callback);

	// Reads all sheets of the present language, one a frame. The task ends when each of them was tried: wait for it
	// before opening a screen that reads its texts only once.
	Ref<RunningTask> LoadAllSheets() { return start(LoadAllSheetsCo()); }
	// Reads a single one.
	Task LoadSheet(Languages language, ReadXML::xmlSheet sheet);

private:
	Task LoadAllSheetsCo();

	FIELDS(LocalizationBundleLoader)
};
