// The server for several players, and the commands of its keeper.

#include "serve/Grants.h"
#include "serve/Keeper.h"
#include "server/Server.h"
#include "src/engine/base/HomeFolder.h"
#include "src/engine/base/StandardStreams.h"

#include <algorithm>
#include <charconv>
#include <csignal>
#include <iostream>
#include <malloc.h>
#include <memory>
#include <openssl/pem.h>
#include <openssl/x509.h>
#include <vector>

namespace {
// Grants::list() is printed straight after this, which is why the text speaks of things "listed
// below" and ends with an empty line.
constexpr const char* usage = R"(./serve [OPTION...]                       runs the server
  --host ADDRESS --port NUMBER            where it listens: 127.0.0.1 and 8470 unless said
  --certificate FILE --key FILE           for HTTPS, which any other address needs; read at the start, so a renewed
                                          certificate wants a restart
  --data FOLDER                           where it keeps everything: ~/.local/share/tarnwick-server unless said

./serve [--data FOLDER] COMMAND           works while the server runs, too
  code time                               makes a support code that ends a player's waits: heroes come home, the day
                                          begins anew with its quests, and so do the stations; today's gift comes tomorrow
  code redeem 'Currency:Gem:50|Cat:ID'    one that grants things, as listed below
  code save < FILE                        one that replaces the player's game
  code passReset Winter_2026              or one that begins a season's pass anew, by the year in which the season began
  shared-code ...                         the same for all players who are signed in, once for each
  sent CODE > FILE                        gives the game that a player has sent with a code. To open it, run
                                          python3 -m http.server -b localhost beside it, and ./develop, where
                                          the hammer's last page plays http://localhost:8000/FILE
  password NAME                           gives a player who forgot theirs a new one
  remove NAME                             removes a player's account for good, with all that is kept of it: copies of
                                          the game, messages, standings, codes

A NAME is that of an account, what stands above a message in the tavern, or words of the message. Several players may
fit, so both commands show them, and ask for the number and the account's name of the one who is meant.

)";

// What the command line asks for. With an empty command the server runs; otherwise only the folder
// of the options is used.
struct Request {
	server::Server::Options options;
	std::vector<std::string> command;
};

// An XDG_DATA_HOME that is set but empty counts as unset, or the folder would be relative to
// wherever the server was started.
std::filesystem::path usualFolder() {
	const char* const data = std::getenv("XDG_DATA_HOME");
	const std::filesystem::path base = data && *data ? std::filesystem::path(data) : homeFolder() / ".local/share";
	return base / "tarnwick-server";
}

// The 16-bit type sets the upper limit: 65536 is out of its range and comes back as an error. "-1"
// doesn't parse for an unsigned type, and "80x" stops before the end of the text. 0 passes.
int portIn(const std::string& text) {
	std::uint16_t port = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), port);
	if (text.empty() || error != std::errc() || end != text.data() + text.size())
		throw std::runtime_error("a port is a number up to 65535, not \"" + text + '"');
	return port;
}

// Options may stand anywhere; all other words are the command.
Request readArguments(const std::vector<std::string>& arguments) {
	// The defaults are filled in first and the options write over them, so the last of a repeated
	// option counts.
	Request request{{.folder = usualFolder(), .place = {.port = 8470}}};
	server::Listener::Place& place = request.options.place;
	for (std::size_t next = 0; next < arguments.size(); ++next) {
		const std::string& option = arguments[next];
		if (!option.starts_with("--")) {
			request.command.push_back(option);
			continue;
		}
		// Takes the next word along, so the loop doesn't see it again as a command. After the last
		// word there is none, and the value stays empty.
		const std::string value = next + 1 < arguments.size() ? arguments[++next] : "";
		if (option == "--host") {
			place.host = value;
		} else if (option == "--port") {
			place.port = portIn(value);
		} else if (option == "--certificate") {
			place.certificate = value;
		} else if (option == "--key") {
			place.key = value;
		} else if (option == "--data") {
			request.options.folder = value;
		} else {
			throw Keeper::Misuse("there is no option \"" + option + '"');
		}
		// Without the second test, "--host --port 80" would take "--port" for the host and leave
		// "80" as a command.
		if (value.empty() || value.starts_with("--")) throw Keeper::Misuse(option + " needs a value");
	}
	return request;
}

// Saved games are large, and many may be on their way to slow readers. Each goes back to the system once it is sent;
// left alone, the library raises this limit with the first of them, and keeps what the others took.
void giveBackWhatIsFreed() {
	// This is 131072 bytes; glibc maps blocks from this size on by themselves, and unmaps them
	// when they are freed. Setting the threshold at all, even to its usual value, ends glibc's own
	// adjusting of it.
	constexpr int largeEnough = 128 << 10;
	mallopt(M_MMAP_THRESHOLD, largeEnough);
}

// Nobody's game would talk to the server, and none could say why.
void warnOfOldCertificate(const std::filesystem::path& file) {
	// With no certificate given the path is empty, the open fails, and there is nothing to warn
	// of.
	const std::unique_ptr<BIO, decltype(&BIO_free)> source(BIO_new_file(file.c_str(), "r"), BIO_free);
	if (!source) return;
	// A file may hold a whole chain, so each certificate is read in turn until the call finds no
	// further one and gives null.
	while (X509* const read = PEM_read_bio_X509(source.get(), nullptr, nullptr, nullptr)) {
		const std::unique_ptr<X509, decltype(&X509_free)> certificate(read, X509_free);
		// The comparison is below 0 for a time that has passed, above 0 for one to come, and 0 for
		// a date that can't be read. A start date that can't be read therefore ends in the
		// warning, too.
		const bool isOver = X509_cmp_current_time(X509_get0_notAfter(read)) < 0;
		if (!isOver && X509_cmp_current_time(X509_get0_notBefore(read)) < 0) continue;
		std::cerr << "warning: " << file.native() << (isOver ? " has expired" : " isn't valid yet")
		          << ", so the players' games will refuse this server\n";
	}
}

// Runs the server until SIGINT or SIGTERM arrives. The calling thread only waits; when it returns,
// `server` is destroyed in the usual way and main ends with 0.
void serveUntilStopped(const server::Server::Options& options) {
	giveBackWhatIsFreed();
	sigset_t endings;
	sigemptyset(&endings);
	sigaddset(&endings, SIGINT);
	sigaddset(&endings, SIGTERM);
	// Blocked signals stay pending for sigwait below. Unblocked, either would end the process at
	// once, with no destructor run.
	pthread_sigmask(SIG_BLOCK, &endings, nullptr); // before there are threads, which take this over

	// Stands before the Server is made, so that a damaged database stops the start with a message
	// to the keeper.
	Keeper::checkStore(options.folder);
	server::Server server(options);
	// Faster where many write; and a folder that can't be used shows now.
	server.store().database.change("PRAGMA journal_mode = WAL", {});
	// Only a warning: the server goes on with the certificate it was given.
	warnOfOldCertificate(options.place.certificate);
	std::cout << "Serving at " << (options.place.certificate.empty() ? "http://" : "https://")
	          << options.place.withPort(server.port()) << std::endl;
	int signal = 0;
	sigwait(&endings, &signal);
}
} // namespace

int main(int count, char** arguments) {
	openMissingStreams();
	const std::vector<std::string> words(arguments + 1, arguments + count);
	// Help wins wherever it stands, even among the words of a command, and nothing is opened or
	// changed then.
	if (std::ranges::count(words, "--help") + std::ranges::count(words, "-h") > 0) {
		std::cout << usage << Grants::list();
		return 0;
	}
	try {
		const Request request = readArguments(words);
		if (request.command.empty())
			serveUntilStopped(request.options);
		else
			std::cout << Keeper::carryOut(request.command, request.options.folder) << '\n';
		return 0;
	} catch (const Keeper::Misuse& error) {
		// Misuse is a runtime_error as well, so this handler must come before the general one, or
		// the exit code would be 1 and the hint at --help would be lost.
		std::cerr << "tarnwick-server: " << error.what() << ". \"./serve --help\" lists what there is.\n";
		return 2;
	} catch (const std::exception& error) {
		std::cerr << "tarnwick-server: " << error.what() << '\n';
		return 1;
	}
}
