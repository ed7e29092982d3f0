#include "engine/data/Preferences.h"

#include "engine/base/CheckSum.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/data/Json.h"

namespace fs = std::filesystem;

namespace {
constexpr const char* sumKey = "checkSum";
} // namespace

Preferences& Preferences::instance() {
	static Preferences preferences(Files::dataFolder() / "preferences.json");
	return preferences;
}

Preferences& Preferences::secrets() {
	static Preferences secrets(Files::dataFolder() / "secrets.json", Files::Access::OwnerOnly);
	return secrets;
}

Preferences::Preferences(fs::path file, Files::Access access) : m_file(std::move(file)), m_access(access) {
	if (access == Files::Access::Everyone) m_formerFile = m_file.native() + ".before";
	try {
		m_isSafe = load(m_file);
	} catch (const std::exception& error) {
		putAside(error.what());
	}
	if (m_isSafe) return;
	try {
		m_changed = load(m_formerFile);
		if (m_changed) Log::warning("What was kept before ", m_file.native(), " is used");
	} catch (const std::exception& error) {
		Log::error("cannot use ", m_formerFile.native(), " either: ", error.what());
	}
}

// Takes over a file that is just as it was written. False when there is none.
bool Preferences::load(const fs::path& file) {
	const auto text = Files::read(file);
	if (!text) return false;
	Values values;
	JsonReader reader(*text);
	reader.object([&](std::string_view key) {
		Value& value = values[std::string(key)];
		if (reader.next() == JsonReader::Kind::Text) {
			value = reader.text();
		} else {
			value = static_cast<int>(reader.integer());
		}
	});
	reader.end();
	const auto sum = values.extract(sumKey);
	if (sum && sum.mapped() != Value(sumOf(values))) throw std::runtime_error("its check sum is wrong");
	m_values = std::move(values);
	return true;
}

std::string Preferences::sumOf(const Values& values) {
	std::string sums;
	for (const auto& [key, value] : values) {
		const auto* text = std::get_if<std::string>(&value);
		sums += joined(key, ' ', text ? checkSum(*text) : std::get<int>(value), '\n');
	}
	return joined(checkSum(sums));
}

void Preferences::putAside(std::string_view reason) {
	m_damagedFile = m_file;
	m_damagedFile += Clock::now().format("'.damaged-'yyyyMMdd-HHmmss");
	Log::error("cannot use ", m_file.native(), ": ", reason, "; it is kept as ", m_damagedFile.native());
	std::error_code failed; // where a disk lets no file have two names
	fs::create_hard_link(m_file, m_damagedFile, failed);
	if (failed) fs::rename(m_file, m_damagedFile, failed);
	m_isSafe = false;
}

std::string Preferences::text(std::string_view key, std::string_view otherwise) const {
	const auto found = m_values.find(key);
	const auto text = found == m_values.end() ? nullptr : std::get_if<std::string>(&found->second);
	return text ? *text : std::string(otherwise);
}

int Preferences::number(std::string_view key, int otherwise) const {
	const auto found = m_values.find(key);
	const auto number = found == m_values.end() ? nullptr : std::get_if<int>(&found->second);
	return number ? *number : otherwise;
}

void Preferences::put(std::string_view key, Value value) {
	m_values.insert_or_assign(std::string(key), std::move(value));
	m_changed = true;
}

void Preferences::remove(std::string_view key) {
	const auto found = m_values.find(key);
	if (found == m_values.end()) return;
	m_values.erase(found);
	m_changed = true;
}

void Preferences::removeAll() {
	m_values.clear();
	m_changed = true;
}

std::string Preferences::document() const {
	JsonWriter writer({.indent = 2});
	writer.beginObject();
	writer.key(sumKey);
	writer.value(sumOf(m_values));
	for (const auto& [key, value] : m_values) {
		writer.key(key);
		if (const auto* text = std::get_if<std::string>(&value)) {
			writer.value(*text);
		} else {
			writer.value(std::int64_t{std::get<int>(value)});
		}
	}
	writer.endObject();
	return writer.take();
}

bool Preferences::write(bool waits) {
	if (!m_changed && (m_isSafe || !waits)) return true;
	try {
		const std::string written = document();
		Files::write(m_file, written, {m_access, waits, m_isSafe ? m_formerFile : ""});
		// From the first one on there are two.
		if (!m_formerFile.empty() && !fs::exists(m_formerFile)) Files::write(m_formerFile, written, {.waits = waits});
	} catch (const std::exception& error) {
		Log::error("the preferences are not saved: ", error.what());
		return false;
	}
	m_changed = false;
	m_isSafe = waits;
	return true;
}
