/*
 * Shows a memory card and tells whether it may be turned. A card is set, flies in, and can then be
 * shown and hidden again; a found one stays shown. The flag is on only while the card lies face
 * down in its place.
 */
#include "minigames/memory/MemoryGameCard.h"

#include "engine/scene/Object.h"
#include "frame/sound/SoundManager.h"

LISTED(MemoryGameCard)

void MemoryGameCard::setCard(Ref<Sprite> portrait) {
	m_image->setSprite(portrait);
	m_card->setActive(false);
	m_mayBeTurned = false;
}

Task MemoryGameCard::FlyIn(Vec3 from) {
	constexpr double duration = 0.3;
	m_card->setActive(true);
	m_card->setPosition(from);
	// Read back after the world position was set, so that the flight can run in local space, where
	// the card's own place is zero.
	const Vec3 away = m_card->localPosition();
	m_animator->setTrigger("Fly");
	for (double time = 0; time < duration; time += Time::frame()) {
		m_card->setLocalPosition(lerp(away, Vec3(), static_cast<float>(time / duration)));
		co_await nextFrame();
	}
	m_card->setLocalPosition({});
	m_animator->setTrigger("StartGame");
	m_mayBeTurned = true;
}

void MemoryGameCard::showCard() {
	m_mayBeTurned = false;
	m_animator->setTrigger("Show");
	m_turnParticle->play();
	SoundManager::instance().Play(m_flipSound);
}

void MemoryGameCard::hideCard() {
	m_mayBeTurned = true;
	m_animator->setTrigger("Hide");
	SoundManager::instance().PlaySolo(m_flipSound);
}

void MemoryGameCard::setPairFound() {
	m_animator->setTrigger("Found");
	m_foundParticle->play();
}
