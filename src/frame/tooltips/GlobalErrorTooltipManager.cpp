/*
 * Puts messages on one ErrorTooltip: answers go up at once, announcements wait in a queue. In each
 * frame update() looks at the front one only, and counts it down, drops it or puts it up.
 */
#include "frame/tooltips/GlobalErrorTooltipManager.h"

#include "core/markers/NotificationManager.h"
#include "core/texts/ReadXML.h"

#include <algorithm>

LISTED(GlobalErrorTooltipManager)

void GlobalErrorTooltipManager::created() {
	Persistent::created();
	NotificationManager::OnAnnounced.add({this, [this](const TextId& text) { announce(ReadXML::getString(text)); }});
}

void GlobalErrorTooltipManager::showTooltip(const std::string& str, float time) {
	// Otherwise showError() might only end the announcement and not show the answer.
	if (isAnnouncing()) hideTooltip();
	m_errorTooltip->showError(str, time);
}

void GlobalErrorTooltipManager::hideTooltip() { m_errorTooltip->hideError(); }

void GlobalErrorTooltipManager::announce(const std::string& str, float time) {
	if (std::ranges::count(m_announcements, str, &Announcement::text) == 0) m_announcements.push_back({str, time});
}

bool GlobalErrorTooltipManager::isAnnouncing() const {
	return !m_announcements.empty() && m_errorTooltip->shows(m_announcements.front().text);
}

void GlobalErrorTooltipManager::update() {
	if (m_announcements.empty()) return;
	auto& [text, framesLeft] = m_announcements.front();
	if (isAnnouncing()) {
		// Only frames in which it shows are counted: interrupted after 50 of 120, it comes back
		// for 70.
		--framesLeft;
	} else if (framesLeft <= 0) {
		m_announcements.pop_front();
	} else if (!ErrorTooltip::isAnySeen()) {
		showTooltip(text, framesLeft);
	}
}
