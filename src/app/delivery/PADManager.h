#pragma once

#include "app/delivery/PADChecklistElement.h"
#include "engine/assets/Bundle.h"
#include "engine/interface/Label.h"
#include "engine/scene/Persistent.h"

#include <map>

// Gets the game's bundles of content: sprites, music, battles, the texts of a language. The delivery service is asked
// twice, then the game's web server. What can't be had counts as loaded too, so that the game goes on without it.
class PADManager : public Persistent<PADManager> {
public:
	// Asks for everything that the game needs before it begins, and shows a list of what has arrived.
	void StartLoading();
	// Whether each of those bundles has arrived or was given up.
	static bool IsLoaded();

	// Hands over the bundle, or nothing once every way has failed.
	Task LoadPADAssetBundle(std::string bundleName, Action<Ref<Bundle>> callback);
	// Makes room for another one of that name.
	static void UnloadIfAlreadyLoaded(std::string_view bundleName);

	// Says what is going on, in one line below the list.
	void showInfo(const std::string& text) { infoText->setText(text); }

private:
	void created() override;
	Task StartLoadBundlesCo();
	void PADBundleCallback(const std::string& bundleName, bool ok);
	Task Load(std::string bundleName);
	Task LoadPADAssetBundleOnce(std::string bundleName);
	void ReportMsg(const std::string& text);

	Ref<Object> checklistParent, checklistLayoutGroupParent;
	Ref<PADChecklistElement> elementPrefab;
	Ref<Label> infoText;

	std::map<std::string, Ref<RunningTask>> m_loading; // so that nobody loads what another is loading

	FIELDS(PADManager, checklistParent, checklistLayoutGroupParent, elementPrefab, infoText)
};
