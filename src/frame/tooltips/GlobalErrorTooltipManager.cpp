#include "frame/tooltips/GlobalErrorTooltipManager.h"

LISTED(GlobalErrorTooltipManager)

void GlobalErrorTooltipManager::showTooltip(const std::string& str, float time) {
	m_errorTooltip->showError(str, time);
}

void GlobalErrorTooltipManager::hideTooltip() { m_errorTooltip->hideError(); }
