#pragma once

#include "engine/scene/Persistent.h"
#include "services/online/ServerCall.h"

// The player's account on the server, with its leaderboard and its achievements. On the game's own server the player is
// signed in without a word; another one asks for a name and a password, once in three months.
class GameServices : public Persistent<GameServices> {
public:
	bool isAuthenticated() const { return !m_session.token.empty(); }
	const std::string& accountId() const { return m_session.id; }
	// Under which the player signed in.
	const std::string& accountName() const { return m_session.name; }
	// The player has signed in or out, or the server has ended the session.
	Event<> OnChanged;

	// The callback hears whether the player is signed in, at once where that is so already.
	void authenticate(Action<bool> callback);
	// The server has not answered yet.
	bool isSigningIn() const { return bool(m_signingIn); }
	// After a server that was away, or a gateway that didn't know the player: tries once more, without a word and at
	// most once a minute. Not where only the player can help, by typing the password.
	void signInAgain();
	// The next sign-in asks for the password again.
	void signOut();

	// Whoever shows the question answers it with submit, until that works, or with decline.
	Event<> OnAsking;
	Task submit(std::string name, std::string password, bool isNewAccount);
	void decline();
	// How the last try to sign in ended. Declined is also what nobody has tried yet.
	CLASS_ENUM(Verdict, Accepted, WrongPassword, Malformed, NameTaken, TooOften, NoAnswer, Untrusted, Expired, Declined)
	Verdict verdict() const { return m_verdict; }
	// That was no fault of the player's.
	bool isServerAway() const { return m_verdict == Verdict::NoAnswer || m_verdict == Verdict::Untrusted; }

	// Sends a call in the account's name. It is refused when the answer comes after the player has signed out: nothing
	// of it is meant for the next account.
	Task send(ServerCall& call);
	// What proves the account to HostedAuth, once. Empty when it can't be had.
	Task requestAuthCode(std::string& code);

	struct Place {
		int rank = 0, score = 0;
		std::string id, name;

		FIELDS(Place, rank, score, id, name)
	};
	using Steps = std::map<std::string, int>; // by the achievement's id
	// Each does nothing while the player is signed out.
	void reportScore(const std::string& leaderboard, int score);
	void advance(const Steps& steps);
	// The server has taken something of the player that the standings show.
	Event<> OnStandingsChanged;
	// Each gives none when the server doesn't.
	Task loadPlaces(std::string leaderboard, std::optional<std::vector<Place>>& places);
	Task loadSteps(std::optional<Steps>& steps);

private:
	struct Session {
		std::string id, name, token;

		FIELDS(Session, id, name, token)
	};
	Task signIn();
	static Task askUntilSure(ServerCall& call);
	void begin(const Session& session);
	void endSession(Verdict verdict);
	void answerWaiting(bool isSignedIn);
	Task postScore(std::string leaderboard, int score);
	Task tell(ServerCall call);

	Session m_session;
	Verdict m_verdict = Verdict::Declined;
	std::vector<Action<bool>> m_waiting;
	Ref<RunningTask> m_signingIn;
	bool m_mayAsk = true; // for the password
	double m_triedAt = 0;

	FIELDS(GameServices)
};
