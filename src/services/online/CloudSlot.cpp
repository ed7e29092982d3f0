#include "services/online/CloudSlot.h"

#include "services/online/GameServices.h"

namespace {
constexpr const char* slotPath = "/slots/game_save_name";

struct SlotContent {
	std::optional<std::string> data;

	FIELDS(SlotContent, data)
};
} // namespace

Task CloudSlot::read(std::optional<std::string>& document) {
	ServerCall call = ServerCall::get(slotPath);
	co_await GameServices::instance().send(call);
	document = call.read<SlotContent>().value_or(SlotContent()).data;
	if (!document) Log::warning("Error reading game: ", call.error());
}

Task CloudSlot::write(std::string document, TimeSpan playedTime, std::string description, bool& isWritten) {
	ServerCall call = ServerCall::postJson(slotPath, std::move(document));
	call.setHeader("X-Played-Seconds", joined(static_cast<int>(std::clamp(playedTime.totalSeconds(), 0.0, 2e9))));
	call.setHeader("X-Description", std::move(description));
	co_await GameServices::instance().send(call);
	isWritten = call.isConfirmed();
	if (!isWritten) Log::warning("Error saving game: ", call.error());
}
