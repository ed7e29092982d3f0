#include "services/online/OnlineServer.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "server/Server.h"

#include <atomic>

namespace {
bool s_isOwnServer = true;
std::string s_serverAddress;
std::atomic<bool> s_hasLostCopies = false; // which the server's thread sets

std::string startOwnServer() {
	// The player, or a sync tool, may put another store in its place at any time, which doesn't know this game.
	const auto admitPlayer = [password = OnlineServer::ownPassword(), isFirst = true](server::Store& store) mutable {
		store.database.followName();
		if (!isFirst && store.accounts.hasPassword(OnlineServer::ownName, password)) return;
		if (isFirst && store.database.replaceIfDamaged()) s_hasLostCopies = true;
		// A log beside the file would be taken for the log of whatever file the player, or a sync tool, puts in its
		// place.
		store.database.change("PRAGMA journal_mode = DELETE", {});
		store.accounts.setPassword(OnlineServer::ownName, password, server::Effort::ForRandomText);
		isFirst = false;
	};
	Log::info("[ZFM] Checking Dependencies");
	try {
		static const server::Server own({.folder = Files::dataFolder() / "server",
		                                 .place = {.threads = 4},
		                                 .newcomers = server::Api::Newcomers::Refused,
		                                 .prepare = admitPlayer});
		Log::info("[ZFM] Checking dependencies done!");
		return joined("http://127.0.0.1:", own.port());
	} catch (const std::exception& error) {
		Log::error("SplashScreenLoader.InitFirebase.() Could not resolve all Firebase dependencies: ", error.what());
		return {};
	}
}
} // namespace

bool OnlineServer::setAddress(std::string address) {
	while (address.ends_with('/')) address.pop_back();
	s_isOwnServer = address.empty();
	s_serverAddress = isSafe(address) ? address : "";
	return s_isOwnServer || !s_serverAddress.empty();
}

bool OnlineServer::hasLostCopies() { return s_hasLostCopies.exchange(false); }

bool OnlineServer::isOwn() { return s_isOwnServer; }

const std::string& OnlineServer::address() {
	if (!s_isOwnServer) return s_serverAddress;
	static const std::string own = startOwnServer();
	return own;
}

bool OnlineServer::isSafe(std::string_view address) {
	for (const std::string_view loopback : {"http://127.0.0.1:", "http://[::1]:", "http://localhost:"}) {
		// Behind anything but a port, such as "80@elsewhere.org", another host could hide.
		if (address.starts_with(loopback))
			return address.find_first_not_of("0123456789", loopback.size()) == address.npos;
	}
	return address.starts_with("https://");
}

const std::string& OnlineServer::ownPassword() {
	static const std::string password = server::randomText(52);
	return password;
}
