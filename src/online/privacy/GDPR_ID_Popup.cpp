/*
 * Gathers the player's ids into one text each time the window is shown, and copies that same text
 * from the label on request. Withdrawing consent goes another way: it resets the stored answers
 * and then quits the game.
 */
#include "online/privacy/GDPR_ID_Popup.h"

#include "core/settings/GDPRManager.h"
#include "core/texts/ReadXML.h"
#include "engine/application/Application.h"
#include "engine/application/Platform.h"
#include "engine/data/Preferences.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "services/AnalyticsFile.h"
#include "services/online/GameServices.h"
#include "services/online/OnlineServer.h"

LISTED(GDPR_ID_Popup)

void GDPR_ID_Popup::Show() {
	Window::Show();
	Log::info("[GDPR] GDPR_ID_Popup.cs Show()");
	std::string ids;
	for (const auto& [label, key] : {std::pair{"f:      ", "firebaseId"}, {"guestId:      ", "guestId"}}) {
		// An id that isn't stored is left out along with its label, so ids stays empty when there
		// is nothing to show, and the note then takes the copy button's place.
		const std::string id = Preferences::instance().text(key);
		if (!id.empty()) ids += joined(label, id, '\n');
	}
	const std::string& account = GameServices::instance().accountName();
	if (!account.empty() && !OnlineServer::isOwn())
		ids += joined(ReadXML::getString(ReadXML::Splashscreen, "signin_name"), ":      ", account, '\n');
	m_idText->setText(ids);
	m_noIds->setActive(ids.empty());
	m_copyButton->setActive(!ids.empty());
}

void GDPR_ID_Popup::CopyClipboard() {
	Platform::setClipboard(m_idText->text());
	GlobalErrorTooltipManager::instance().showTooltip(m_idText->text());
}

void GDPR_ID_Popup::withdrawConsent() {
	GDPRManager::setHasConfirmedGDPR(false);
	AnalyticsFile::setConsent(false);
	// Written out before quitting, so that changes to the preferences aren't left in memory when
	// the game ends.
	Preferences::instance().flush();
	Application::quit();
}
