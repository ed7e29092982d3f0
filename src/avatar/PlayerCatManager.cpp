/*
 * Gives the avatar a name and quotes when they are first asked for: the getters write the defaults
 * into the record itself, so later calls return the same text. It also counts real changes of the
 * quotes and copies the profile picture aside.
 */
#include "avatar/PlayerCatManager.h"

#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "engine/base/Random.h"
#include "engine/base/Unicode.h"

std::string PlayerCatManager::getCatName() {
	constexpr int defaultNames = 10;
	if (Unicode::trimmed(m_playerCatName).empty()) {
		const int number = Random::shared().range(1, defaultNames + 1);
		m_playerCatName = ReadXML::getString(ReadXML::Resources, joined("playercat_defName_", number));
	}
	return m_playerCatName;
}

const PlayerCatManager::Quotes& PlayerCatManager::getQuotes() {
	// The flag is set by the first call and kept with the record, so a quote that is emptied later
	// stays empty.
	if (std::exchange(m_defaultQuotesSet, true)) return m_playerQuotes;
	for (std::size_t i = 0; i < m_playerQuotes.size(); ++i) {
		std::string& quote = m_playerQuotes[i];
		if (quote.empty()) quote = ReadXML::getString(ReadXML::Game, joined("profile_defQuote", i));
	}
	return m_playerQuotes;
}

void PlayerCatManager::setQuotes(const Quotes& quotes) {
	// Compared before the assignment, so setting the same quotes again doesn't count.
	if (quotes != m_playerQuotes) ++m_quoteChanges;
	m_playerQuotes = quotes;
}

void PlayerCatManager::SaveOldParts() {
	const std::filesystem::path picture = ZevUtil::getScreenShotPath("fh_ProfileScreenshot.png");
	if (!std::filesystem::exists(picture)) return;
	Log::debug("Copying CURRENT profile pic...");
	std::error_code failure; // a copy is not worth an interruption
	std::filesystem::copy_file(picture, ZevUtil::getScreenShotPath("fh_OldProfileScreenshot.png"),
	                           std::filesystem::copy_options::overwrite_existing, failure);
}
