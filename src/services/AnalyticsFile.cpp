/*
 * Turns an event into one line of JSON and appends it to a file. The way in is add: it checks
 * consent, has eventLine build the text and hands that to appendEvent. Standard exceptions from
 * either step end in the log, so the caller isn't told of them.
 */
#include "services/AnalyticsFile.h"

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/data/Json.h"

#include <fstream>

namespace {
std::string eventLine(std::string_view kind, std::string_view name, const std::vector<AnalyticsParameter>& parameters) {
	const std::string time = Clock::now().format("yyyy-MM-dd HH:mm:ss");
	JsonWriter writer;
	writer.beginObject();
	writer.member("time", [&] { writer.value(std::string_view(time)); });
	writer.member(kind, [&] { writer.value(name); });
	writer.key("parameters");
	writer.beginObject();
	for (const AnalyticsParameter& parameter : parameters) {
		writer.key(parameter.Name);
		std::visit([&](const auto& value) { writer.value(value); }, parameter.Value);
	}
	writer.endObject();
	writer.endObject();
	return writer.take() + '\n';
}

void appendEvent(const std::string& line) {
	// Such a line would not fit even into an empty file, and refusing it here leaves the present
	// file where it is.
	if (line.size() > AnalyticsFile::s_limit) throw std::length_error("it is too long");
	const std::filesystem::path path = AnalyticsFile::path();
	std::filesystem::create_directories(path.parent_path());
	// With 262,000 bytes in the file, a line of 200 would pass the limit of 262,144, so the file
	// is moved first; a sum of exactly the limit still fits.
	const bool isFull = exists(path) && file_size(path) + line.size() > AnalyticsFile::s_limit;
	if (isFull) std::filesystem::rename(path, AnalyticsFile::formerPath());
	std::ofstream file(path, std::ios::app);
	// The flush makes a failed write show here, where it can still be thrown; the stream's
	// destructor would say nothing.
	if (!(file << line << std::flush)) throw std::runtime_error(joined(path.native(), " can't be written"));
}
} // namespace

void AnalyticsFile::add(std::string_view kind, std::string_view name,
                        const std::vector<AnalyticsParameter>& parameters) {
	if (!s_hasConsent) return;
	try {
		appendEvent(eventLine(kind, name, parameters));
	} catch (const std::exception& error) {
		Log::error("Failed to log event: ", name, ", error: ", error.what());
	}
}

std::filesystem::path AnalyticsFile::path() { return Files::dataFolder() / "events.jsonl"; }

std::filesystem::path AnalyticsFile::formerPath() { return Files::dataFolder() / "events.former.jsonl"; }
