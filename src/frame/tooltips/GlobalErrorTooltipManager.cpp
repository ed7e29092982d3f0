#include "frame/tooltips/GlobalErrorTooltipManager.h"

#include "core/markers/NotificationManager.h"
#include "core/texts/ReadXML.h"

LISTED(GlobalErrorTooltipManager)

void GlobalErrorTooltipManager::created() {
	Persistent::created();
	NotificationManager::OnAnnounced.add({this, [this](const TextId& text) { showTooltip(ReadXML::getString(text)); }});
}

void GlobalErrorTooltipManager::showTooltip(const std::string& str, float time) {
	m_errorTooltip->showError(str, time);
}

void GlobalErrorTooltipManager::hideTooltip() { m_errorTooltip->hideError(); }
