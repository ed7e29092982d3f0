#pragma once

#include <string>

namespace server {
// Capital letters and digits that nobody can guess, five bits each. Those that look alike are left out.
std::string randomText(int length);
// What is kept in place of a random secret.
std::string digestOf(std::string_view secret);

// How much work a guess at a password costs.
enum class Effort {
	ForPeople,    // who choose their passwords themselves
	ForRandomText // which is too long to be guessed anyway
};
// Argon2id, with its salt and its costs in the text.
std::string hashPassword(std::string_view password, Effort effort);
bool fitsHash(std::string_view password, const std::string& hash);
} // namespace server
