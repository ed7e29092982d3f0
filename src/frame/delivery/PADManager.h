#pragma once

#include "engine/assets/Bundle.h"
#include "engine/scene/Persistent.h"

// Has the game's bundles of content delivered: sprites, music, battles, the texts of a language. What can't be had
// counts as loaded too, so that the game goes on without it.
class PADManager : public Persistent<PADManager> {
public:
	// Asks for everything that the game needs before it begins.
	void StartLoading();
	// Whether each of them has arrived or was given up.
	static bool IsLoaded();

	// Hands over the bundle, or nothing once every way has failed.
	Task LoadPADAssetBundle(std::string bundleName, Action<Ref<Bundle>> callback);

private:
	FIELDS(PADManager)
};
