/*
 * Keeps keyed values in step with a guarded file. The file gives its text to a callback that
 * parses it and replaces the values; later changes stay in memory until write() runs. That
 * compares the count of changes with the count at the last write, and a stored failure forces a
 * new attempt even without further changes.
 */
#include "engine/data/Preferences.h"

#include "engine/base/Log.h"

Preferences& Preferences::instance() {
	static Preferences preferences(Files::dataFolder() / "preferences.json");
	return preferences;
}

Secrets& Preferences::secrets() {
	static Secrets secrets(Files::dataFolder() / "secrets.json");
	return secrets;
}

Preferences::Preferences(const std::filesystem::path& file)
    : m_file(file, [this](const std::string& text) { setValues(KeyedValues(text, &m_isForeign)); }) {}

void Preferences::removeAll() {
	KeyedValues::removeAll();
	renewFormer();
}

KeyedValues Preferences::former() const {
	try {
		if (const auto& text = m_file.formerText()) return KeyedValues(*text);
	} catch (const std::exception& error) {
		Log::warning("cannot use what was kept before: ", error.what());
	}
	return {};
}

void Preferences::putAside(std::string_view reason) {
	m_isForeign = false;
	m_file.putAside(reason);
}

std::string Preferences::textOf(const std::filesystem::path& file, std::string_view key) {
	try {
		return KeyedValues(Files::read(file).value_or("{}")).text(key);
	} catch (const std::exception& error) {
		Log::warning("cannot use ", file.native(), ": ", error.what());
		return "";
	}
}

bool Preferences::write(bool waits) {
	// A waiting call goes on even without changes while the file isn't safe yet.
	if (m_written == changes() && !m_failure && (m_file.isSafe() || !waits)) return true;
	try {
		do {
			m_file.write(document(), waits);
			m_written = changes();
			// A listener may set values here, which moves the count past m_written; then another
			// round writes them.
			if (const auto file = m_file.takeReplacedFile()) OnPutAside(*file);
		} while (m_written != changes());
	} catch (const std::exception& error) {
		if (!m_failure) Log::error("the preferences are not saved: ", error.what());
		const auto* const reason = dynamic_cast<const std::system_error*>(&error);
		setFailure(reason ? reason->code() : std::make_error_code(std::errc::io_error));
		return false;
	}
	setFailure({});
	return true;
}

void Preferences::setFailure(std::error_code failure) {
	// The new failure is stored before the event, so a listener that asks failure() gets it.
	if (std::exchange(m_failure, failure) != failure) OnFailingChanged();
}
