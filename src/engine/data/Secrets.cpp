/*
 * Loads keyed values from a file when built, and writes them back with access for the owner only
 * when flush() finds that the change count has moved.
 */
#include "engine/data/Secrets.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"

Secrets::Secrets(std::filesystem::path file) : m_file(std::move(file)) {
	try {
		const auto document = Files::read(m_file);
		if (!document) return;
		// Parsing builds a separate object first, so a document that throws leaves these values
		// empty.
		static_cast<KeyedValues&>(*this) = KeyedValues(*document);
		Files::sync(m_file); // an earlier version may have left it in the computer's memory
	} catch (const std::exception& error) {
		Log::warning("cannot use ", m_file.native(), ": ", error.what());
	}
}

bool Secrets::flush() {
	if (m_flushed == changes()) return true;
	try {
		Files::write(m_file, document(), {.access = Files::Access::OwnerOnly});
		m_flushed = changes();
	} catch (const std::exception& error) {
		Log::error("the secrets are not saved: ", error.what());
	}
	return m_flushed == changes();
}
