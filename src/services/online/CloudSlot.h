#pragma once

#include "engine/base/TimeSpan.h"
#include "engine/scene/Task.h"

#include <optional>
#include <string>

// The account's one place on the server for a saved game. What fails is logged.
class CloudSlot {
public:
	// Empty for a slot that was never written, none when it can't be read.
	static Task read(std::optional<std::string>& document);
	static Task write(std::string document, TimeSpan playedTime, std::string description, bool& isWritten);
};
