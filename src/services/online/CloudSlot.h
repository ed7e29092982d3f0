#pragma once

#include "engine/base/TimeSpan.h"
#include "engine/scene/Task.h"

#include <optional>
#include <string>

// The account's one place on the server for a saved game. What fails is logged.
class CloudSlot {
public:
	// The document is empty for a slot that was never written, none when it can't be read. The version stands for it.
	static Task read(std::optional<std::string>& document, std::string& version);

	// Overrun: the slot no longer holds the version that was to be replaced, since another computer has written to it.
	enum class Outcome { Written, Failed, Overrun };
	// The version is then that of the new document.
	static Task write(std::string document, TimeSpan playedTime, std::string description, std::string& version,
	                  Outcome& outcome);
};
