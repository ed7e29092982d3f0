#include "frame/tooltips/TooltipManager.h"

#include "frame/screens/ScreenStack.h"

LISTED(TooltipManager)

void TooltipManager::created() {
	Persistent::created();
	ScreenStack::instance().OnChanged.add(this, &TooltipManager::Hide);
}

void TooltipManager::Show(const std::string& text, Vec2 screenPoint) {
	m_rayCaster->setEnabled(true);
	m_tooltip->show(text, screenPoint);
	m_animator->setTrigger("Show");
}

void TooltipManager::Hide() {
	m_rayCaster->setEnabled(false);
	m_tooltip->object()->setActive(false);
}
