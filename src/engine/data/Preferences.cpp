#include "engine/data/Preferences.h"

#include "engine/base/CheckSum.h"
#include "engine/base/Log.h"
#include "engine/data/Json.h"

namespace fs = std::filesystem;

namespace {
constexpr const char* sumKey = "checkSum";
constexpr double minutesBetweenFormerFiles = 5;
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
	load();
	if (!m_isSafe) loadFormer();
}

void Preferences::load() {
	try {
		auto values = read(m_file);
		if (!values) return;
		m_values = std::move(*values);
		m_isForeign = m_values.erase(sumKey) == 0;
		m_isSafe = true;
	} catch (const std::exception& error) {
		putAside(error.what());
	}
}

void Preferences::loadFormer() {
	try {
		auto values = read(m_formerFile);
		if (!values) return;
		Log::warning("What was kept before ", m_file.native(), " is used");
		m_values = std::move(*values);
		m_values.erase(sumKey);
		m_changed = true;
		if (!m_damagedFile) m_damagedFile.emplace();
	} catch (const std::exception& error) {
		const auto damagedLast = m_damagedFile;
		putAside(m_formerFile, error.what());
		if (damagedLast) m_damagedFile = damagedLast;
		renewFormer();
	}
}

// What a file holds, its check sum included, or nothing when there is no file. Throws unless it is just as it was
// written.
std::optional<Preferences::Values> Preferences::read(const fs::path& file) {
	const auto text = Files::read(file);
	if (!text) return std::nullopt;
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
	const auto sum = values.find(sumKey);
	if (sum != values.end() && sum->second != Value(sumOf(values))) throw std::runtime_error("its check sum is wrong");
	return values;
}

std::string Preferences::sumOf(const Values& values) {
	std::string sums;
	for (const auto& [key, value] : values) {
		if (key == sumKey) continue;
		const auto* text = std::get_if<std::string>(&value);
		sums += joined(key, ' ', text ? checkSum(*text) : std::get<int>(value), '\n');
	}
	return joined(checkSum(sums));
}

Preferences::Values Preferences::formerValues() const {
	if (!m_formerWritten) return {};
	try {
		Values values = read(m_formerFile).value_or(Values());
		values.erase(sumKey);
		return values;
	} catch (const std::exception& error) {
		Log::warning("cannot use ", m_formerFile.native(), ": ", error.what());
		return {};
	}
}

std::string Preferences::formerText(std::string_view key) const { return textIn(formerValues(), key); }

void Preferences::goBackToFormer() {
	for (auto& [key, value] : formerValues()) put(key, std::move(value));
}

fs::path Preferences::unusedName(std::string_view occasion) const {
	const std::string name = joined(m_file.native(), '.', occasion, Clock::now().format("'-'yyyyMMdd-HHmmss"));
	fs::path file = name;
	std::error_code failed;
	for (int number = 2; fs::exists(file, failed); ++number) file = joined(name, '-', number);
	return file;
}

void Preferences::putAside(std::string_view reason) {
	putAside(m_file, reason);
	m_isSafe = false;
	m_isForeign = false;
}

void Preferences::putAside(const fs::path& file, std::string_view reason) {
	m_damagedFile = unusedName("damaged");
	std::error_code failed; // where a disk lets no file have two names
	fs::create_hard_link(file, *m_damagedFile, failed);
	if (failed) fs::rename(file, *m_damagedFile, failed);
	if (failed) m_damagedFile = file;
	Log::error("cannot use ", file.native(), ": ", reason, "; it is kept as ", m_damagedFile->native());
}

std::vector<fs::path> Preferences::filesOf(std::string_view occasion) const {
	const std::string start = joined(m_file.filename().native(), '.', occasion, '-');
	std::vector<fs::path> files;
	std::error_code failed; // there is no folder yet
	for (const auto& entry : fs::directory_iterator(m_file.parent_path(), failed)) {
		const bool isDraft = entry.path().extension() == ".new"; // which a kill has left
		if (entry.path().filename().native().starts_with(start) && !isDraft) files.push_back(entry.path());
	}
	return files;
}

std::string Preferences::textOf(const fs::path& file, std::string_view key) {
	try {
		return textIn(read(file).value_or(Values()), key);
	} catch (const std::exception& error) {
		Log::warning("cannot use ", file.native(), ": ", error.what());
		return "";
	}
}

std::string Preferences::textIn(const Values& values, std::string_view key, std::string_view otherwise) {
	const auto found = values.find(key);
	const auto text = found == values.end() ? nullptr : std::get_if<std::string>(&found->second);
	return text ? *text : std::string(otherwise);
}

std::string Preferences::text(std::string_view key, std::string_view otherwise) const {
	return textIn(m_values, key, otherwise);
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
	renewFormer();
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

// Only a file that has surely reached the disk becomes the former one. While the game goes on without waiting for the
// disk there is none such, so from time to time the former file is written by itself.
bool Preferences::write(bool waits) {
	if (!m_changed && !m_isFailing && (m_isSafe || !waits)) return true;
	try {
		const std::string written = document();
		Files::write(m_file, written, {m_access, waits, m_isSafe ? m_formerFile : ""});
		m_isSafe = waits;
		if (isFormerDue()) {
			Files::write(m_formerFile, written);
			m_formerWritten = Clock::now();
		}
	} catch (const std::exception& error) {
		if (!m_isFailing) Log::error("the preferences are not saved: ", error.what());
		setFailing(true);
		return false;
	}
	m_changed = false;
	setFailing(false);
	return true;
}

bool Preferences::isFormerDue() const {
	if (m_formerFile.empty()) return false;
	if (!m_formerWritten || !fs::exists(m_formerFile)) return true;
	// The clock may have been set back.
	return std::abs((Clock::now() - *m_formerWritten).totalMinutes()) >= minutesBetweenFormerFiles;
}

void Preferences::setFailing(bool isFailing) {
	if (std::exchange(m_isFailing, isFailing) != isFailing) OnFailingChanged();
}
