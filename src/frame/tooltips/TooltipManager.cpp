#include "frame/tooltips/TooltipManager.h"

#include "engine/application/Input.h"
#include "frame/screens/ScreenStack.h"

LISTED(TooltipManager)

void TooltipManager::created() {
	Persistent::created();
	ScreenStack::instance().OnChanged.add(this, &TooltipManager::Hide);
}

// The press also does what it would do without the bubble.
void TooltipManager::update() {
	if (Input::pressed()) Hide();
}

void TooltipManager::Show(const std::string& text, const Object& thing) {
	m_tooltip->show(text, thing);
	m_animator->setTrigger("Show");
}

void TooltipManager::Hide() { m_tooltip->object()->setActive(false); }
