#pragma once

#include "server/store/Store.h"

// The commands of a server's keeper.
namespace Keeper {
// A command that there isn't, or with too many or too few words.
struct Misuse : std::runtime_error {
	using std::runtime_error::runtime_error;
};

// What the keeper is told. Whatever fails raises an exception.
std::string carryOut(const std::vector<std::string>& command, const std::filesystem::path& folder);

// Raises an exception where the folder's database is not to be used.
void checkStore(const std::filesystem::path& folder);
} // namespace Keeper
