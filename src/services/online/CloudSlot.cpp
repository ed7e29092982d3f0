/*
 * Reads and writes the saved game through GameServices, so a player has to be signed in. The
 * version that one call hands back goes into the next write, which names it as the one to replace.
 */
#include "services/online/CloudSlot.h"

#include "services/online/GameServices.h"

namespace {
constexpr const char* slotPath = "/slots/game_save_name";

struct SlotContent {
	std::optional<std::string> data;
	std::string version;

	FIELDS(SlotContent, data, version)
};
} // namespace

Task CloudSlot::read(std::optional<std::string>& document, std::string& version) {
	ServerCall call = ServerCall::get(slotPath);
	co_await GameServices::instance().send(call);
	SlotContent content = call.read<SlotContent>().value_or(SlotContent());
	// Without data the caller's version stays as it was.
	document = std::move(content.data);
	if (!document) co_return Log::warning("Error reading game: ", call.error());
	version = std::move(content.version);
}

Task CloudSlot::write(std::string document, TimeSpan playedTime, std::string description, std::string& version,
                      Outcome& outcome) {
	constexpr int overrun = 409;
	ServerCall call = ServerCall::postJson(slotPath, document);
	// Kept within an int: 3e9 seconds go out as 2000000000, a negative time as 0.
	call.setHeader("X-Played-Seconds", joined(static_cast<int>(std::clamp(playedTime.totalSeconds(), 0.0, 2e9))));
	call.setHeader("X-Description", std::move(description));
	call.setHeader("X-Replaces", version);
	co_await GameServices::instance().send(call);
	outcome = call.isConfirmed() ? Outcome::Written : call.status() == overrun ? Outcome::Overrun : Outcome::Failed;
	if (outcome == Outcome::Written) {
		version = call.read<SlotContent>().value_or(SlotContent()).version;
		co_return;
	}
	Log::warning("Error saving game: ", call.error());
	// A clear refusal, such as an overrun, is final. A call without an answer, or one that
	// succeeded without being confirmed, goes on to the check.
	const bool isRefused = !call.succeeded() && !call.isUnanswered();
	if (isRefused) co_return;

	// Only the answer may have been lost, and the slot itself tells.
	std::optional<std::string> written;
	std::string writtenVersion;
	co_await read(written, writtenVersion);
	// A failed read leaves none here, which equals no document, so the outcome stays Failed.
	if (written != document) co_return;
	version = std::move(writtenVersion);
	outcome = Outcome::Written;
}
