/*
 * Writes the free heroes against the garrison's capacity, and on request blinks that text between
 * two colours.
 */
#include "quests/widgets/FreeHeroCounter.h"

#include "core/Player.h"

LISTED(FreeHeroCounter)

void FreeHeroCounter::updateUnavailableCatAmount(int away) {
	Player& player = Player::instance();
	const int capacity = player.garrison.CatCapacity();
	// Heroes beyond the capacity don't count: with 12 heroes, room for 10 and 4 away it reads
	// 6/10.
	const int heroes = std::min(static_cast<int>(player.cats.getAllCatsIDs().size()), capacity);
	m_text->setText(joined(std::max(heroes - away, 0), "/", capacity));
}

void FreeHeroCounter::showFeedback() {
	if (!m_flash) m_flash = start(Flash());
}

Task FreeHeroCounter::Flash() {
	constexpr int flashes = 3;
	for (int flash = 0; flash < flashes; ++flash) {
		m_text->setColor(m_feedbackColor);
		co_await seconds(feedbackTime / flashes);
		m_text->setColor(m_originalColor);
		co_await seconds(feedbackTime / flashes);
	}
}
