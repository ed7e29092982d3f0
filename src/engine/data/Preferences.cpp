#include "engine/data/Preferences.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"

#include <nlohmann/json.hpp>

using nlohmann::json;

Preferences& Preferences::instance() {
	static Preferences preferences(Files::dataFolder() / "preferences.json");
	return preferences;
}

Preferences& Preferences::secrets() {
	static Preferences secrets(Files::dataFolder() / "secrets.json", Files::Access::OwnerOnly);
	return secrets;
}

Preferences::Preferences(std::filesystem::path file, Files::Access access)
    : m_file(std::move(file)), m_formerFile(m_file.native() + ".before"), m_access(access) {
	try {
		m_values = read(m_file);
	} catch (const std::exception& error) {
		putAside(error.what());
	}
	if (!std::filesystem::exists(m_file)) useFormerFile();
}

Preferences::Values Preferences::read(const std::filesystem::path& file) {
	Values values;
	const auto text = Files::read(file);
	if (!text) return values;
	const json document = json::parse(*text, nullptr, false);
	if (!document.is_object()) throw std::runtime_error("it is cut off or damaged");
	for (const auto& [key, value] : document.items())
		if (value.is_string())
			values.emplace(key, value.get<std::string>());
		else
			values.emplace(key, value.get<int>());
	return values;
}

void Preferences::putAside(std::string_view reason) {
	Log::error("cannot use ", m_file.native(), ": ", reason);
	m_damagedFile = m_file;
	m_damagedFile += Clock::now().format("'.damaged-'yyyyMMdd-HHmmss");
	std::error_code error;
	std::filesystem::rename(m_file, m_damagedFile, error);
	if (error)
		Log::error("cannot put it aside: ", error.message());
	else
		Log::warning("it was put aside as ", m_damagedFile.native());
}

void Preferences::useFormerFile() {
	try {
		m_values = read(m_formerFile);
		m_changed = true;
		if (!m_values.empty()) Log::warning("what it held before is used instead");
	} catch (const std::exception& error) {
		Log::error("cannot use ", m_formerFile.native(), ": ", error.what());
	}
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

bool Preferences::write(Files::Wait wait) {
	const bool waits = wait == Files::Wait::ForDisk;
	if (!m_changed && (m_isSafe || !waits)) return true;
	json document = json::object();
	for (const auto& [key, value] : m_values) std::visit([&](const auto& held) { document[key] = held; }, value);
	try {
		if (m_isSafe) keepFormerFile();
		Files::write(m_file, document.dump(1, '\t', false, json::error_handler_t::replace) + '\n', m_access, wait);
	} catch (const std::exception& error) {
		Log::error("the preferences are not saved: ", error.what());
		return false;
	}
	m_changed = false;
	m_isSafe = waits;
	return true;
}

// The file is replaced, never changed, so another name for it keeps what it holds. Secrets that were removed are not to
// stay around.
void Preferences::keepFormerFile() const {
	if (m_access == Files::Access::OwnerOnly) return;
	std::error_code failed; // where there is no file yet, or a disk knows no second names
	std::filesystem::path link = m_formerFile;
	link += ".new";
	std::filesystem::remove(link, failed);
	std::filesystem::create_hard_link(m_file, link, failed);
	if (!failed) std::filesystem::rename(link, m_formerFile, failed);
}
