#pragma once

#include <stdexcept>

namespace server {
// A call that is not carried out, with the HTTP status and the reason that its sender gets.
struct Refusal : std::runtime_error {
	enum Status {
		Malformed = 400,
		Unknown = 401, // who the sender is
		Forbidden = 403,
		NotFound = 404,
		Taken = 409,
		TooLarge = 413,
		TooOften = 429
	};

	Refusal(Status status, const char* reason) : std::runtime_error(reason), status(status) {}

	Status status;
};
} // namespace server
