/*
 * Carries out one command of the keeper on the store in a folder, and returns the text to print.
 * `carryOut` checks the words first, then the database, and only then opens the store and hands it
 * to the function for that command. Those that change an account go through `choose`, where the
 * keeper confirms who is meant. Lists and questions go to the error stream, which leaves standard
 * output to the result. Failures are exceptions, with Misuse for a badly formed command.
 */
#include "serve/Keeper.h"

#include "serve/Grants.h"
#include "serve/People.h"
#include "server/Letters.h"

#include <algorithm>
#include <iostream>
#include <iterator>
#include <strings.h>
#include <unistd.h>

namespace {
using Words = std::vector<std::string>;
using People::Person;

// Rounds down to one unit: 59 minutes are "59m", 150 are "2h" and 3000 are "2d". A time ahead of
// the clock counts as "0m".
std::string ageOf(server::Time written, server::Time now) {
	const auto minutes = std::max<std::int64_t>((now - written) / std::chrono::minutes(1), 0);
	if (minutes < 60) return std::to_string(minutes) + "m";
	return minutes < 24 * 60 ? std::to_string(minutes / 60) + "h" : std::to_string(minutes / (24 * 60)) + "d";
}

// A line for the list, with what a player wrote.
std::string quote(const std::string& label, const std::string& words) {
	// No label may be longer than this: the subtraction below is unsigned and would wrap around to
	// a huge width.
	constexpr std::size_t columns = 9;
	const std::string gap = "  ", margin(columns + gap.size(), ' ');
	return '\n' + std::string(columns - label.size(), ' ') + label + gap + server::printable(words, margin);
}

// The account's name comes first because `choose` asks for it afterwards.
std::string describe(const Person& person, server::Time now) {
	std::string text = person.accountName;
	if (!person.avatar.empty()) text += quote("name", person.avatar + ", level " + std::to_string(person.level));
	if (person.said.empty()) text += quote("", "no messages");
	for (const Person::Line& line : person.said) text += quote(ageOf(line.time, now), line.name + ": " + line.text);
	return text + "\n";
}

// At the end of the input the answer is empty, which `choose` takes as a refusal.
std::string ask(const char* question) {
	std::cerr << question;
	std::string answer;
	std::getline(std::cin, answer);
	return answer;
}

// A name alone says little: anybody's avatar may have that of another player's account. Nor does a number, which is
// soon mistyped.
Person choose(const std::string& text, server::Store& store) {
	const std::vector<Person> people = People::find(text, store.database);
	if (people.empty())
		throw std::runtime_error("nobody here has the name \"" + text + "\", or has written that in the tavern");
	std::cerr << "These fit, by the names of the accounts:\n";
	for (std::size_t i = 0; i < people.size(); ++i)
		std::cerr << "  " << i + 1 << "  " << describe(people[i], store.clock());
	const std::string number = ask("Which number is meant? Enter for none: ");
	for (std::size_t i = 0; i < people.size(); ++i) {
		// Compared as text, so "01" or "1 " picks nobody, just as Enter does.
		if (number != std::to_string(i + 1)) continue;
		// Asked even when only one person fits. Capitals don't matter here, but the rest has to be
		// exact.
		if (strcasecmp(ask("And the name of that account? ").c_str(), people[i].accountName.c_str()) == 0)
			return people[i];
		throw std::runtime_error("number " + number + " has another name, and nothing was changed");
	}
	throw std::runtime_error("nobody was chosen, and nothing was changed");
}

// The command must have at least one word, as both messages quote from it: "remove" alone is told
// that "remove" needs one more, and "remove a b" that "b" is too many.
void expect(const Words& command, std::size_t words) {
	if (command.size() < words) throw Keeper::Misuse("\"" + command.back() + "\" needs one more word");
	if (command.size() > words)
		throw Keeper::Misuse("\"" + command[words] + "\" is one word too many; what has blanks goes into quotes");
}

// The second word is there, as `carryOut` refuses a shorter command. The text is checked before a
// code is made, so a refused one leaves no code behind.
std::string makeCode(const Words& command, server::Store& store) {
	const std::string& kind = command[1];
	const bool takesText = kind == "redeem" || kind == "passReset";
	if (!takesText && kind != "time" && kind != "save") throw Keeper::Misuse("there is no code \"" + kind + '"');
	expect(command, takesText ? 3 : 2);
	std::string text = takesText ? command[2] : "";
	if (kind == "redeem") Grants::check(text);
	if (kind == "passReset") Grants::checkPass(text);
	if (kind == "save") {
		// Reads standard input to its end, white space included, which an istream_iterator would
		// skip.
		text.assign(std::istreambuf_iterator(std::cin), {});
		if (!server::Saves::isGame(text))
			throw std::runtime_error("that is no saved game; \"sent CODE > FILE\" gives one that a player has sent");
	}
	using enum server::SupportCases::Use;
	return store.support.make(kind, text, command[0] == "code" ? Once : ByEveryone);
}

std::string printSent(const std::string& code, server::Store& store) {
	if (isatty(STDOUT_FILENO)) // which would obey what the player wrote
		throw std::runtime_error("a saved game is long, and belongs into a file: ./serve sent CODE > FILE");
	if (auto document = store.support.sentSave(code)) return *document;
	throw std::runtime_error("no game was sent with this code");
}

std::string renewPassword(const std::string& text, server::Store& store) {
	// `choose` raises an exception unless somebody is confirmed, so no password changes by
	// accident.
	const std::string name = choose(text, store).accountName, password = server::randomText(16);
	store.accounts.setPassword(name, password, server::Effort::ForPeople);
	return "The new password of " + name + ": " + password;
}

std::string removeAccount(const std::string& text, server::Store& store) {
	// A copy, whose name is still there for the answer once the account is gone.
	const Person person = choose(text, store);
	store.remove(person.account);
	return "The account " + person.accountName + " is gone, with all that was kept of it.";
}
} // namespace

void Keeper::checkStore(const std::filesystem::path& folder) {
	const std::filesystem::path file = server::Store::fileIn(folder), log = file.native() + "-wal";
	constexpr std::size_t onlyTheHead = 4096;
	const auto sizeOf = [](const std::filesystem::path& file) { return exists(file) ? file_size(file) : 0; };
	// SQLite in WAL mode writes to the "-wal" file first and moves the pages over later. A young
	// database can thus have just its first page, 4096 bytes, in the main file. Copied without the
	// log, it would look sound and hold nothing, so this case is told apart from damage.
	const bool lacksItsLog = sizeOf(file) == onlyTheHead && sizeOf(log) == 0;
	// No file at all is fine here, as for a server's first start; `carryOut` refuses that case
	// itself.
	if (!lacksItsLog && (!exists(file) || !server::Database(file).isDamaged())) return;
	throw std::runtime_error(file.native() + (lacksItsLog ? " is empty" : " is damaged") +
	                         ". Was it copied without the files beside it, or put beside others? Empty the folder, and "
	                         "copy all files of a copy into it.");
}

// The command must not be empty; main runs the server in that case.
std::string Keeper::carryOut(const Words& command, const std::filesystem::path& folder) {
	const std::string& verb = command[0];
	const bool makesCode = verb == "code" || verb == "shared-code";
	if (!makesCode && verb != "sent" && verb != "password" && verb != "remove")
		throw Misuse("there is no command \"" + verb + '"');
	// The number of words after "code" depends on its kind, so `makeCode` counts those. Here only
	// a missing kind is caught.
	if (!makesCode || command.size() < 2) expect(command, 2);
	// Tells a mistyped folder apart from a store in which nobody fits, before anything is opened.
	if (!exists(server::Store::fileIn(folder)))
		throw std::runtime_error("no server has kept anything in " + folder.native());
	checkStore(folder);
	server::Store store(folder);
	if (makesCode) return makeCode(command, store);
	// All three have the same signature, and the verb was checked above, so the last case can only
	// be "remove".
	const auto work = verb == "sent" ? printSent : verb == "password" ? renewPassword : removeAccount;
	return work(command[1], store);
}
