#include "engine/data/Preferences.h"

#include "engine/base/CheckSum.h"
#include "engine/base/Log.h"
#include "engine/data/Json.h"

namespace fs = std::filesystem;

namespace {
constexpr const char* sumKey = "checkSum";
constexpr double minutesBetweenFormerFiles = 5;

// Which a kill has left.
bool isDraft(const fs::path& file) { return file.extension() == ".new"; }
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
	m_identity = Files::identity(m_file);
	const auto last = open(m_file, m_unread);
	if (!m_formerFile.empty()) m_former = open(m_formerFile, m_unreadFormer);
	if (!m_unread) load(last);
}

std::optional<std::string> Preferences::open(const fs::path& file, std::optional<Unread>& unread) {
	try {
		auto text = Files::read(file);
		if (text) m_known.insert(checkSum(*text));
		return text;
	} catch (const std::system_error& error) {
		Log::warning(error.what());
		unread = {file, error.code()};
		return std::nullopt;
	}
}

void Preferences::load(const std::optional<std::string>& last) {
	std::string damage;
	try {
		if (last) {
			m_values = parse(*last);
			m_isForeign = m_values.erase(sumKey) == 0;
			m_last = *last;
			m_isSafe = true;
			return;
		}
	} catch (const std::exception& error) {
		damage = error.what();
	}
	m_unread = m_unreadFormer;
	if (m_unread) return;
	if (last) putAside(damage);
	if (m_former) loadFormer();
}

void Preferences::loadFormer() {
	try {
		m_values = parse(*m_former);
		Log::warning("What was kept before ", m_file.native(), " is used");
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

// What a file holds, its check sum included. Throws unless it is just as it was written.
Preferences::Values Preferences::parse(std::string_view text) {
	Values values;
	JsonReader reader(text);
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
	if (!m_formerWritten || !m_former) return {};
	try {
		Values values = parse(*m_former);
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

void Preferences::putAside(const fs::path& file, std::string_view reason) {
	m_isSafe = m_isForeign = false;
	m_damagedFile = unusedName("damaged");
	try {
		Files::keepAs(file, *m_damagedFile);
	} catch (const std::system_error&) {
		m_damagedFile = file;
		m_known.clear(); // so the next write puts it aside, or fails
		m_identity.clear();
	}
	Log::error("cannot use ", file.native(), ": ", reason, "; it is kept as ", m_damagedFile->native());
}

std::vector<fs::path> Preferences::filesOf(std::string_view occasion) const {
	const std::string start = joined(m_file.filename().native(), '.', occasion, '-');
	std::vector<fs::path> files;
	std::error_code failed; // there is no folder yet
	for (const auto& entry : fs::directory_iterator(m_file.parent_path(), failed)) {
		if (entry.path().filename().native().starts_with(start) && !isDraft(entry)) files.push_back(entry.path());
	}
	return files;
}

std::vector<fs::path> Preferences::relatedFiles() const {
	constexpr std::uintmax_t largest = 16 << 20; // others are no preferences, but archives
	const fs::path target = Files::target(m_file);
	std::set<fs::path> files;
	std::error_code failed; // there is no folder, or a file has gone meanwhile
	for (const fs::path& file : {m_file, target}) {
		for (const auto& entry : fs::directory_iterator(file.parent_path(), failed)) {
			const bool isRelated = entry.path().filename().native().find(file.stem().native()) != std::string::npos;
			if (isRelated && entry.is_regular_file(failed) && entry.file_size(failed) <= largest) files.insert(entry);
		}
	}
	std::erase_if(files, isDraft);
	for (const fs::path& own : {m_file, target, m_formerFile}) files.erase(own);
	return {files.begin(), files.end()};
}

std::string Preferences::textOf(const fs::path& file, std::string_view key) {
	try {
		return textIn(parse(Files::read(file).value_or("{}")), key);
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

bool Preferences::write(bool waits) {
	if (!m_changed && !m_failure && (m_isSafe || !waits)) return true;
	try {
		do replace(waits);
		while (m_changed);
	} catch (const std::exception& error) {
		if (!m_failure) Log::error("the preferences are not saved: ", error.what());
		const auto* const reason = dynamic_cast<const std::system_error*>(&error);
		setFailure(reason ? reason->code() : std::make_error_code(std::errc::io_error));
		return false;
	}
	setFailure({});
	return true;
}

// Only a file that has surely reached the disk becomes the former one. While the game goes on without waiting for the
// disk there is none such, so from time to time the former file is written by itself.
void Preferences::replace(bool waits) {
	std::string written = document();
	const auto keepWhatIsThere = [this] {
		if (isAnothers(m_file)) {
			isFormerFree(); // it may be an earlier state, and the later one counts as kept last
			putAnothersAside(m_file);
			renewFormer();
		} else if (m_isSafe && isFormerFree()) {
			Files::keepAs(m_file, m_formerFile);
			m_former = m_last;
		}
	};
	m_known.insert(checkSum(written)); // it may get there even if the write then fails
	Files::write(m_file, written, {m_access, waits, keepWhatIsThere});
	m_identity = Files::identity(m_file);
	m_last = std::move(written);
	m_isSafe = waits;
	if (isFormerDue()) writeFormer();
	m_changed = false;
	if (const auto file = std::exchange(m_putAside, {})) OnPutAside(*file);
}

void Preferences::writeFormer() {
	m_former.reset();
	if (isFormerFree()) {
		Files::write(m_formerFile, m_last);
		m_former = m_last;
	}
	m_formerWritten = Clock::now();
}

bool Preferences::isFormerDue() const {
	if (m_formerFile.empty()) return false;
	std::error_code failed;
	if (!m_formerWritten || !fs::exists(m_formerFile, failed)) return true;
	// The clock may have been set back.
	return std::abs((Clock::now() - *m_formerWritten).totalMinutes()) >= minutesBetweenFormerFiles;
}

// While it can't be told what lies there, the game goes on without a former file.
bool Preferences::isFormerFree() {
	if (m_formerFile.empty()) return false;
	try {
		if (isAnothers(m_formerFile)) putAnothersAside(m_formerFile);
		m_unreadFormer.reset();
	} catch (const std::system_error& error) {
		if (!m_unreadFormer) Log::warning("there is no former file: ", error.what());
		m_unreadFormer = {m_formerFile, error.code()};
	}
	return !m_unreadFormer;
}

// Whether there is a text that was neither read nor written here. Nothing but the text tells: not every disk's files
// keep their numbers, and a sync tool may write the same once more.
bool Preferences::isAnothers(const fs::path& file) const {
	try {
		const auto text = Files::read(file);
		return text && !m_known.contains(checkSum(*text));
	} catch (const std::system_error&) {
		const bool isOwn = file == m_file && !m_identity.empty() && Files::identity(file) == m_identity;
		if (!isOwn) throw;
		return false;
	}
}

void Preferences::putAnothersAside(const fs::path& file) {
	const fs::path kept = unusedName(replaced);
	Files::keepAs(file, kept);
	// Should the write fail, the next one needs no second copy.
	if (const auto text = Files::read(kept)) m_known.insert(checkSum(*text));
	std::error_code failed; // not every disk knows them
	if (m_access == Files::Access::OwnerOnly)
		fs::permissions(kept, fs::perms::owner_read | fs::perms::owner_write, failed);
	Log::warning("another file was found as ", file.native(), "; it is kept as ", kept.native());
	m_putAside = kept;
}

void Preferences::setFailure(std::error_code failure) {
	if (std::exchange(m_failure, failure) != failure) OnFailingChanged();
}
