/*
 * Offers a hero until the player has that hero or has accepted once.
 */
#include "shop/gifts/PupcallerButton.h"

#include "core/Player.h"
#include "shop/gifts/HeroGift.h"

LISTED(PupcallerButton)

static constexpr const char* pupcaller = "pupcaller_common";

bool PupcallerButton::isOffered() const {
	const Player& player = Player::instance();
	return player.QuestM.m_currentStoryIndex >= m_storyIndex && !player.m_hasPupcaller &&
	       !player.cats.isCatCollected(pupcaller);
}

void PupcallerButton::givePuppy() {
	if (!isOffered()) return;
	// Set before the gift, whose save then stores the flag as well.
	Player::instance().m_hasPupcaller = true;
	HeroGift::give(pupcaller);
}
