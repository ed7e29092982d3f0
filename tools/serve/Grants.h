#pragma once

#include <string>

// What a support code may bring. The game reads it in `GrantList` and `SupportCase`; the keeper hears here what it
// wouldn't take, before a player types the code for nothing.
namespace Grants {
// For the help.
std::string list();
// Each raises an exception for what the game would refuse, or what would do nothing.
void check(const std::string& grants);
void checkPass(const std::string& season);
} // namespace Grants
