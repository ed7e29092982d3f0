#pragma once

#include <string>

// "guest_" and a random GUID: what a player without an account is known as.
std::string newGuestId();
