/*
 * Keeps one bubble that each Show() fills and moves to another thing, while update() and the
 * screen stack's OnChanged hide it.
 */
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
	// Before the first Show() m_thing is null, which hides the bubble too.
	if (Input::pressed() || !m_thing || !m_thing->shown()) Hide();
}

void TooltipManager::Show(const std::string& text, Ref<Object> thing) {
	m_thing = thing;
	m_tooltip->show(text, *thing);
	m_animator->setTrigger("Show");
}

void TooltipManager::Hide() { m_tooltip->object()->setActive(false); }
