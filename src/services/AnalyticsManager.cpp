#include "services/AnalyticsManager.h"

#include "engine/base/Log.h"

void AnalyticsManager::LogFirebaseEvent(const std::string& eventName,
                                        const std::vector<AnalyticsParameter>& parameters) {
	if (eventName.empty()) return Log::warning("An event without a name is not sent");
	std::string text = joined("event ", eventName);
	for (const AnalyticsParameter& parameter : parameters) {
		text += joined(" ", parameter.Name, "=");
		std::visit([&](const auto& value) { appendText(text, value); }, parameter.Value);
	}
	Log::info(text);
}
