/*
 * Opens or locks a button by comparing the garrison's level with m_reqLevel, on binding to the
 * player and at each level-up.
 */
#include "hall/LevelGateObject.h"

#include "core/Player.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"

LISTED(LevelGateObject)

void LevelGateObject::tellUnlockLevel(int level) {
	const std::string& unlocksAt = ReadXML::getString(ReadXML::Game, "menu_customize_unlock");
	GlobalErrorTooltipManager::instance().showTooltip(filled(unlocksAt, level));
}

// Marks the effect as seen for this object only; the player's own record isn't touched.
void LevelGateObject::HideUnlockEffect() {
	m_played = true;
	LevelCheck();
}

void LevelGateObject::started() { Player::bind(this, &LevelGateObject::bindToPlayer); }

void LevelGateObject::bindToPlayer() {
	// Read before LevelCheck, which needs it to decide on the effect.
	m_played = Player::instance().minigameManager.hasPlayed();
	Player::instance().garrison.OnLevelUp.add(this, &LevelGateObject::LevelCheck);
	LevelCheck();
}

void LevelGateObject::LevelCheck() {
	// The required level itself opens it: with 5, level 4 is locked and level 5 is not.
	const bool isOpen = Player::instance().garrison.Level() >= m_reqLevel;
	m_button->setInteractable(isOpen);
	m_fakeButton->setActive(!isOpen);
	for (const Ref<Image>& image : m_images) image->setMaterial(SpriteManager::instance().greyUnless(isOpen));
	if (m_unlockEffect) m_unlockEffect->setActive(isOpen && !m_played);
}
