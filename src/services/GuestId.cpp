#include "services/GuestId.h"

#include <random>

std::string newGuestId() {
	std::random_device chance; // not the game's own, whose seed would make all guests alike
	std::string guid = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
	for (char& digit : guid) {
		if (digit == 'x') digit = "0123456789abcdef"[chance() % 16];
		if (digit == 'y') digit = "89ab"[chance() % 4];
	}
	return "guest_" + guid;
}
