/*
 * Spends one gift a press, then lets chance decide between a happy hero and an offended one. The
 * number of gifts given is copied from what the currency's record says was spent, so the gift has
 * to be taken first. The save comes after both counters, and the button is checked last, since
 * that may have been the last gift.
 */
#include "heroes/roster/GiveChristmasGift.h"

#include "core/Player.h"
#include "core/rewards/RewardManager.h"
#include "engine/base/Random.h"
#include "events/ZevrinEventManager.h"
#include "frame/sound/SoundManager.h"
#include "heroes/roster/IceboxInfo.h"

LISTED(GiveChristmasGift)

void GiveChristmasGift::started() {
	m_button->object()->setActive(ZevrinEventManager::isCurrentEvent("Winter"));
	SetGiftAvailability();
}

void GiveChristmasGift::SetGiftAvailability() {
	m_button->setInteractable(Player::instance().garrison.amount(RewardEnum::Winter_ChristmasGift) > 0);
}

void GiveChristmasGift::GiveGift() {
	constexpr float coalChance = 0.05f;
	RewardManager::giveReward(Reward(-1, RewardEnum::Winter_ChristmasGift));
	PlayerStats& stats = Player::instance().stats();
	stats.events.givenChristmasGifts = stats.currency.getInfo(RewardEnum::Winter_ChristmasGift).spend;
	if (!m_iceboxInfo->infoCat()) m_iceboxInfo->SetCat(m_iceboxInfo->catID); // one that walked off comes back for more
	// A roll of 0.03 means coal, and one of 0.4 a happy hero.
	if (Random::shared().value() < coalChance) {
		++stats.events.fakeChristmasGifts;
		offend(m_iceboxInfo->infoCat());
	} else {
		delight(m_iceboxInfo->infoCat());
	}
	Player::Save(false);
	SetGiftAvailability();
}

void GiveChristmasGift::delight(Ref<Cat> cat) {
	m_likeEffect->play();
	SoundManager::instance().Play(m_likeSound);
	if (cat) cat->currentState->setExpressionHappy();
}

void GiveChristmasGift::offend(Ref<Cat> cat) {
	constexpr double untilSootHidesIt = 0.35;
	m_coalEffect->play();
	SoundManager::instance().Play(m_coalSound);
	// After this delay the panel has no figure, which is why GiveGift may have to set the hero
	// again.
	if (cat) destroy(cat->object(), untilSootHidesIt);
}
