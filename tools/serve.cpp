// The server for several players, and the commands of its keeper.

#include "server/Server.h"
#include "src/engine/base/HomeFolder.h"
#include "src/engine/base/StandardStreams.h"

#include <charconv>
#include <csignal>
#include <iostream>
#include <iterator>
#include <malloc.h>
#include <utility>
#include <vector>

namespace {
constexpr const char* usage = R"(./serve [OPTION...]                       runs the server
  --host ADDRESS --port NUMBER            where it listens: 127.0.0.1 and 8470 unless said
  --certificate FILE --key FILE           for HTTPS, which any other address needs; read at the start, so a renewed
                                          certificate wants a restart
  --data FOLDER                           where it keeps everything: ~/.local/share/tarnwick-server unless said

./serve [--data FOLDER] COMMAND           works while the server runs, too
  code time                               makes a support code that ends all of a player's waits,
  code redeem 'Currency:Gem:50|Cat:ID'    one that grants things,
  code save < FILE                        one that replaces the player's game,
  code passReset EVENT                    or one that begins an event's pass anew
  shared-code ...                         the same for all players who are signed in, once for each
  sent CODE                               prints the game that a player has sent with a code
  password NAME                           gives a player who forgot theirs a new one
  remove NAME                             removes a player's account for good, with all that is kept of it: copies of
                                          the game, messages, standings, codes
)";

struct Request {
	server::Server::Options options;
	std::vector<std::string> command;
};

std::filesystem::path usualFolder() {
	const char* const data = std::getenv("XDG_DATA_HOME");
	const std::filesystem::path base = data && *data ? std::filesystem::path(data) : homeFolder() / ".local/share";
	return base / "tarnwick-server";
}

int portIn(const std::string& text) {
	std::uint16_t port = 0;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), port);
	if (text.empty() || error != std::errc() || end != text.data() + text.size())
		throw std::runtime_error("a port is a number up to 65535, not \"" + text + '"');
	return port;
}

Request readArguments(const std::vector<std::string>& arguments) {
	Request request{{.folder = usualFolder(), .place = {.port = 8470}}};
	server::Listener::Place& place = request.options.place;
	std::size_t next = 0;
	for (; next + 1 < arguments.size(); next += 2) {
		const std::string &option = arguments[next], &value = arguments[next + 1];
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
			break;
		}
	}
	request.command.assign(arguments.begin() + next, arguments.end());
	return request;
}

// Saved games are large, and many may be on their way to slow readers. Each goes back to the system once it is sent;
// left alone, the library raises this limit with the first of them, and keeps what the others took.
void giveBackWhatIsFreed() {
	constexpr int largeEnough = 128 << 10;
	mallopt(M_MMAP_THRESHOLD, largeEnough);
}

void serveUntilStopped(const server::Server::Options& options) {
	giveBackWhatIsFreed();
	sigset_t endings;
	sigemptyset(&endings);
	sigaddset(&endings, SIGINT);
	sigaddset(&endings, SIGTERM);
	pthread_sigmask(SIG_BLOCK, &endings, nullptr); // before there are threads, which take this over

	server::Server server(options);
	server.store().accounts.nameOf(""); // a folder that can't be used shows now
	std::cout << "Serving at " << (options.place.certificate.empty() ? "http://" : "https://") << options.place.host
	          << ':' << server.port() << std::endl;
	int signal = 0;
	sigwait(&endings, &signal);
}

std::string accountNamed(const std::string& name, server::Accounts& accounts) {
	if (auto account = accounts.find(name)) return *account;
	std::string message = "no account has the name " + name;
	std::string separator = "; in the game, this is what others read of ";
	for (const std::string& account : accounts.namesBehind(name)) {
		message += std::exchange(separator, ", ") + account;
	}
	throw std::runtime_error(message);
}

// What the keeper is told; none for what is no command.
std::optional<std::string> carryOut(const std::vector<std::string>& command, const std::filesystem::path& folder) {
	if (command.size() < 2) return std::nullopt;
	if (!std::filesystem::exists(server::Store::fileIn(folder)))
		throw std::runtime_error("no server has kept anything in " + folder.native());
	server::Store store(folder);
	const std::string &verb = command[0], &subject = command[1];
	if (verb == "code" || verb == "shared-code") {
		std::string text = command.size() > 2 ? command[2] : "";
		if (subject == "save") text.assign(std::istreambuf_iterator(std::cin), {});
		using enum server::SupportCases::Use;
		return store.support.make(subject, text, verb == "code" ? Once : ByEveryone);
	}
	if (verb == "sent") {
		if (auto document = store.support.sentSave(subject)) return document;
		throw std::runtime_error("no game was sent with this code");
	}
	if (verb == "remove") {
		store.remove(accountNamed(subject, store.accounts));
		return "The account " + subject + " is gone, with all that was kept of it.";
	}
	if (verb != "password") return std::nullopt;
	accountNamed(subject, store.accounts); // a new one would look like a lost game
	const std::string password = server::randomText(16);
	store.accounts.setPassword(subject, password, server::Effort::ForPeople);
	return password;
}
} // namespace

int main(int count, char** arguments) {
	openMissingStreams();
	try {
		const Request request = readArguments({arguments + 1, arguments + count});
		if (request.command.empty()) {
			serveUntilStopped(request.options);
			return 0;
		}
		const auto answer = carryOut(request.command, request.options.folder);
		(answer ? std::cout : std::cerr) << answer.value_or(usage) << '\n';
		return answer ? 0 : 2;
	} catch (const std::exception& error) {
		std::cerr << "tarnwick-server: " << error.what() << '\n';
		return 1;
	}
}
