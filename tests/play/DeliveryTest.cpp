/*
 * Loads asset bundles while the usual delivery gives nothing, so that they must come from a web
 * server, from an earlier version's files, or not at all. A NoDelivery takes the place of the
 * delivery service, and ZV_S3_Manager is pointed to an address on this machine. PADManager's task
 * is run by load(), after which the plays compare the file kept in the data folder with the one
 * installed. The scale of time is raised, because giving up on a source takes long waits.
 */
#include "app/delivery/PADManager.h"
#include "app/delivery/ZV_S3_Manager.h"
#include "core/settings/GDPRManager.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/base/Files.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "services/delivery/AssetDelivery.h"
#include "tests/WebServer.h"
#include "tests/play/Play.h"

#include <gtest/gtest.h>

namespace {
// A service that delivers nothing, and never says so about music.
class NoDelivery : public AssetDelivery {
public:
	// The count lives in the play, since the delivery itself is given away to AssetDelivery.
	explicit NoDelivery(int& asked) : m_asked(asked) {}
	std::shared_ptr<const AssetBundleRequest> RetrieveAssetBundleAsync(const std::string& bundle) override {
		++m_asked;
		// This request never changes, so the game must give up on it by itself instead of waiting
		// for an error.
		if (bundle == "musicclipbundle") return std::make_shared<AssetBundleRequest>();
		return std::make_shared<AssetBundleRequest>(
		    AssetBundleRequest{AssetDeliveryStatus::Failed, AssetDeliveryErrorCode::NetworkError, 0, {}});
	}

private:
	int& m_asked;
};

// The bundle must exist in the delivery folder, as the result is used without asking.
std::string installed(const std::string& bundle) { return *Files::read(Assets::deliveryFolder() / bundle); }
std::string kept(const std::string& bundle) { return Files::read(Files::dataFolder() / bundle).value_or(""); }

Ref<Bundle> load(Play& play, const std::string& bundle) {
	Ref<Bundle> loaded;
	PADManager& manager = PADManager::instance();
	const Ref<RunningTask> loading =
	    manager.start(manager.LoadPADAssetBundle(bundle, [&loaded](const Ref<Bundle>& came) { loaded = came; }));
	// The reference to the task empties when the task ends. If no bundle came, loaded is still
	// empty and the caller gets that.
	play.waitUntil(
	    bundle, [&] { return !loading; }, 600);
	return loaded;
}
} // namespace

// Only the very bundle that belongs to this version of the game is kept and opened; else one of an earlier version.
PLAY(FetchesBundlesFromTheWeb) {
	play.expectError("CatTypeDatabase");
	play.open("Start");
	int asked = 0;
	AssetDelivery::setInstance(std::make_unique<NoDelivery>(asked));
	const std::string older = "loc_rus";
	const WebServer server([&](const std::string& request, int visitor) {
		// The first 8 characters are "GET /TW/", so "GET /TW/loc_ger HTTP/1.1" yields "loc_ger".
		const std::string bundle = request.substr(8, request.find(' ', 8) - 8), whole = installed(bundle);
		if (bundle == "musicclipbundle" || bundle == "loc_ita") WebServer::answer(visitor, "200 OK", whole);
		if (bundle == "loc_ger")
			WebServer::say(visitor, joined("HTTP/1.1 200 OK\r\nContent-Length: ", whole.size(), "\r\n\r\n",
			                               whole.substr(0, whole.size() / 2)));
		if (bundle == "loc_fra") WebServer::answer(visitor, "200 OK", whole + "more");
		if (bundle == "loc_spa") WebServer::answer(visitor, "200 OK", whole.substr(0, whole.size() - 1));
		if (bundle == "loc_pol") WebServer::answer(visitor, "200 OK", std::string(whole.size(), 'x'));
		if (bundle == "loc_brpt") WebServer::answer(visitor, "200 OK", "<html>Please sign in</html>");
		if (bundle == older) WebServer::answer(visitor, "404 Not Found", "gone");
	});
	ZV_S3_Manager::Instance().setURL(server / "TW/");

	Time::setScale(100); // there is much to wait for
	EXPECT_TRUE(load(play, "musicclipbundle"));
	EXPECT_EQ(kept("musicclipbundle"), installed("musicclipbundle"));
	// Nothing but the music was loaded so far, so the silent delivery was asked twice for that one
	// bundle.
	EXPECT_EQ(asked, 2);
	// Each is refused for another reason: cut off halfway, too long, one byte short, of the right
	// length but with other content, or a web page in its place. The last name would lead out of
	// the data folder. None may leave a file behind.
	for (const char* bundle : {"loc_ger", "loc_fra", "loc_spa", "loc_pol", "loc_brpt", "../loc_ita"}) {
		EXPECT_FALSE(load(play, bundle)) << bundle;
		EXPECT_EQ(kept(bundle), "") << bundle;
	}

	// Of two from an earlier version, the server has only one anew.
	Preferences::instance().set("R2_Version", "0.9");
	// Both names get the same small bundle, marked as coming from version 0.9. The server offers
	// loc_ita, which must replace the old one, but answers 404 for the other.
	Bundle::write(Files::dataFolder() / older, {{"TextFile", "text/RUS/Game_RUS_localization", "{}"}});
	Files::write(Files::dataFolder() / "loc_ita", kept(older));
	EXPECT_TRUE(load(play, "loc_ita"));
	EXPECT_EQ(kept("loc_ita"), installed("loc_ita"));
	ZV_S3_Manager::Instance().SetR2_Version();
	EXPECT_EQ(Preferences::instance().text("R2_Version"), GarrisonSettings::instance().m_versionCode);

	// A bundle that opens, but is not the one of this version, though it was kept as that.
	Files::write(Files::dataFolder() / "battlebackgrounds", kept(older));
	// The recorded version is now the present one, so the file isn't taken for an earlier one, and
	// the server has no answer for this name either.
	EXPECT_FALSE(load(play, "battlebackgrounds"));

	Preferences::instance().set("R2_Version", "nonsense");
	const Ref<Bundle> opened = load(play, older);
	ASSERT_TRUE(opened);
	// One entry shows that it is the small bundle written above and not the installed one.
	EXPECT_EQ(opened->entries().size(), 1);
	ZV_S3_Manager::Instance().SetR2_Version();
	EXPECT_EQ(Preferences::instance().text("R2_Version"), "nonsense") << "the next start would not ask again";
}

PLAY(StartsWithoutAnyContent) {
	play.expectError("CatTypeDatabase");
	play.expectError("Localization AssetBundle is not loaded");
	play.expectError("There is no text");
	// Consent and age are settled beforehand, so the start scene goes straight to its Play button.
	GDPRManager::setHasConfirmedGDPR(true);
	GDPRManager::setGdprAge(30);
	int asked = 0;
	AssetDelivery::setInstance(std::make_unique<NoDelivery>(asked));
	ZV_S3_Manager::Instance().setURL("http://127.0.0.1:1/TW/");
	Time::setScale(20);
	play.open("Start");
	play.waitFor("Play");
	play.tap("Play");
	play.waitFor("Checklist/Rows/PADChecklistElement");
	// The failed bundle is marked with a cross, and the game must still go on to the first editor.
	EXPECT_TRUE(play.sees("Checklist/Rows/PADChecklistElement/Cross"));
	play.picture("loading-without-content");
	play.waitUntil(
	    "the first editor", [] { return Scenes::activeName() == "CreateCatTutorialScene"; }, 20);
	EXPECT_FALSE(play.sees("Checklist"));
}
