#pragma once

#include "engine/assets/Bundle.h"
#include "engine/interface/Label.h"
#include "engine/scene/Persistent.h"
#include "frame/delivery/PADChecklistElement.h"

#include <map>

// Gets the game's bundles of content: sprites, music, battles, the texts of a language. They are delivered with the
// game or else fetched from its web server. What can't be had counts as loaded too, so that the game goes on without
// it.
class PADManager : public Persistent<PADManager> {
public:
	// Asks for everything that the game needs before it begins, and shows a list of what has arrived, until the next
	// scene is there.
	void StartLoading();
	// Whether each of them has arrived or was given up.
	static bool IsLoaded();

	// Hands over the bundle, or nothing once every way has failed.
	Task LoadPADAssetBundle(std::string bundleName, Action<Ref<Bundle>> callback);

private:
	void created() override;
	Task Fetch(std::string bundleName);
	void LoadPADAssetBundleOnce(const std::string& bundleName);
	void PADBundleCallback(const std::string& bundleName, bool ok);

	Ref<Object> checklistParent, checklistLayoutGroupParent;
	Ref<PADChecklistElement> elementPrefab;
	Ref<Label> infoText;

	std::map<std::string, Ref<RunningTask>> m_fetching; // so that nobody fetches what another is fetching

	FIELDS(PADManager, checklistParent, checklistLayoutGroupParent, elementPrefab, infoText)
};
