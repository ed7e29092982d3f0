#include "engine/data/Secrets.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"

Secrets::Secrets(std::filesystem::path file) : m_file(std::move(file)) {
	try {
		if (const auto document = Files::read(m_file)) static_cast<KeyedValues&>(*this) = KeyedValues(*document);
	} catch (const std::exception& error) {
		Log::warning("cannot use ", m_file.native(), ": ", error.what());
	}
}

bool Secrets::keep() {
	if (!m_isChanged) return true;
	try {
		Files::write(m_file, document(), {.access = Files::Access::OwnerOnly});
		m_isChanged = false;
	} catch (const std::exception& error) {
		Log::error("the secrets are not saved: ", error.what());
	}
	return !m_isChanged;
}
