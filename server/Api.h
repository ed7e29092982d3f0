#pragma once

#include "server/http/Listener.h"
#include "server/http/RateLimit.h"
#include "server/store/Store.h"

namespace server {
// The calls that the game makes: who may make each, how large and how often, and what it does in the store.
class Api : public Listener::Service {
public:
	// A game's own server has one player and takes no others.
	enum class Newcomers { Welcome, Refused };

	Api(Store& store, Newcomers newcomers) : m_store(store), m_newcomers(newcomers) {}

	std::size_t largestBody(const Call& call) override;
	std::string accountOf(const Call& call) override;
	bool isLaborious(const Call& call) override;
	Reply answer(const Call& call) override;

private:
	// A call whose sender has been checked.
	struct Visit {
		const Call& call;
		std::string account;  // empty where anyone may call
		std::string wildcard; // what stands in its path for the route's "*"
	};
	struct Route;
	static const Route& routeOf(const Call& call);
	std::string sessionHolder(const Call& call);
	std::string idHolder(const Call& call);
	std::string codeHolder(const Call& call);
	std::string guestOrSessionHolder(const Call& call);
	// For what may not happen twice when its answer was lost: the game then sends it again under the same number.
	std::string once(const Visit& visit, const std::function<std::string()>& work, Time memory = std::chrono::days(3));

	Reply createAccount(const Visit& visit);
	Reply signIn(const Visit& visit);
	Reply session(const std::string& token);
	Reply readSession(const Visit& visit);
	Reply issueAuthCode(const Visit& visit);
	Reply issueIdToken(const Visit& visit);

	Reply readSlot(const Visit& visit);
	Reply writeSlot(const Visit& visit);
	Reply upload(const Visit& visit);

	Reply updateUser(const Visit& visit);
	Reply writeMessage(const Visit& visit);
	Reply readChat(const Visit& visit);

	Reply reportScore(const Visit& visit);
	Reply readLeaderboard(const Visit& visit);
	Reply advanceAchievements(const Visit& visit);
	Reply readAchievements(const Visit& visit);

	Reply takeSharedCase(const Visit& visit);
	Reply takeCase(const Visit& visit);
	Reply attachSave(const Visit& visit);

	Store& m_store;
	const Newcomers m_newcomers;
	RateLimit m_newAccounts{10, std::chrono::hours(1)};    // from one address
	RateLimit m_signIns{20, std::chrono::minutes(1)};      // from one address, with the tries to make an account
	RateLimit m_guessesOfOne{10, std::chrono::minutes(5)}; // at one account's password, from one address
	RateLimit m_guessesOfAll{50, std::chrono::minutes(5)}; // at one account's password
	RateLimit m_authCodes{60, std::chrono::minutes(1)};    // of one account, with the tokens given for them
	RateLimit m_messages{5, std::chrono::seconds(20)};     // of one account
	RateLimit m_supportCalls{30, std::chrono::minutes(5)}; // from one address
};
} // namespace server
