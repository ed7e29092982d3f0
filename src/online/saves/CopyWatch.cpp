/*
 * Looks at the copies in two ways. The sign follows areCopiesMade() at each update, while watch()
 * asks trouble() every few seconds and announces what it says. They may differ: a player who has
 * declined to sign in can see the sign and yet gets no note, unless copies were lost.
 */
#include "online/saves/CopyWatch.h"

#include "core/Player.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/screens/ScreenStack.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "online/accounts/GPGManager.h"
#include "online/saves/GPG_CloudSaveSystem.h"
#include "services/online/GameServices.h"
#include "services/online/OnlineServer.h"

LISTED(CopyWatch)

Task CopyWatch::watch() {
	constexpr double secondsBetweenLooks = 5;
	constexpr float framesOfANote = 300;
	while (true) {
		co_await seconds(secondsBetweenLooks);
		co_await until([] { return ScreenStack::instance().isBaseOnTop(); });
		// This comes before trouble(), which keeps silent about signing in while an attempt is
		// under way.
		GameServices::instance().signInAgain();
		const std::string text = trouble();
		// An empty text leaves s_told as it is, so the same trouble is not told again after a
		// quiet spell. Only a different one in between lets it return: A, none, A is told once,
		// but A, B, A three times.
		if (text.empty() || text == s_told) continue;
		GlobalErrorTooltipManager::instance().announce(text, framesOfANote);
		s_told = text;
	}
}

bool CopyWatch::areCopiesMade() {
	if (Player::instance().tutManager.m_isTutorial) return true; // there is nothing to keep yet
	const GameServices& services = GameServices::instance();
	const GPG_CloudSaveSystem& cloud = GPG_CloudSaveSystem::instance();
	if (services.isAuthenticated()) return !cloud.isLeftAlone() && !cloud.hasFailed();
	const bool isUntried = services.verdict() == GameServices::Verdict::Declined;
	return isUntried && (OnlineServer::isOwn() || services.isSigningIn());
}

std::string CopyWatch::trouble() {
	// Lost copies are told first, even during the tutorial or to a player who has declined to sign
	// in.
	if (OnlineServer::hasLostCopies()) return ReadXML::getString(ReadXML::Game, "menu_cloud_lostCopies");
	const GameServices& services = GameServices::instance();
	const bool isWanted = services.verdict() != GameServices::Verdict::Declined;
	if (!isWanted || services.isSigningIn() || Player::instance().tutManager.m_isTutorial) return "";
	if (!services.isAuthenticated()) {
		return filled(ReadXML::getString(ReadXML::Game, "menu_cloud_noCopies"),
		              GPGManager::whyNotSignedIn("tooltip_error_gpglogin"));
	}
	const bool hasFailed = GPG_CloudSaveSystem::instance().hasFailed();
	return hasFailed ? ReadXML::getString(ReadXML::Game, "menu_cloud_saveFailed") : "";
}
