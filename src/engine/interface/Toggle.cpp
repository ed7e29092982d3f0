/*
 * Flips a switch: the parts for its new state are shown before listeners are told, so they find
 * both up to date.
 */
#include "engine/interface/Toggle.h"

#include "engine/scene/Object.h"

LISTED(Toggle)

void Toggle::setOn(bool on) {
	if (on == m_isOn) return;
	m_isOn = on;
	showParts();
	OnChange(on);
}

void Toggle::submit() {
	if (isInteractable()) setOn(!m_isOn);
}

void Toggle::showParts() {
	for (const Ref<Object>& part : m_onParts) part->setActive(m_isOn);
	for (const Ref<Object>& part : m_offParts) part->setActive(!m_isOn);
}
