/*
 * Takes a bag through one round, from falling out of a hero to being hidden again. showLoot fills
 * it and starts the flight, its animation calls activateLoot on landing, collect books the gain,
 * and removeLoot frees the bag for the next round. m_isFull makes sure that a round pays out once.
 */
#include "heroes/life/CatClickLoot.h"

#include "core/Player.h"
#include "core/settings/GarrisonSettings.h"
#include "engine/base/Random.h"
#include "frame/StateManager.h"
#include "frame/sound/SoundManager.h"
#include "hall/MainHall.h"

LISTED(CatClickLoot)

namespace {
int drawGoldOfABag() {
	const GarrisonSettings& settings = GarrisonSettings::instance();
	// The upper end is left out, so this draws 0 to 100. With m_SmallPercent at 70, the draws 71
	// to 100 give a big bag.
	const bool isBig = Random::shared().range(0, 101) > settings.m_SmallPercent;
	const std::vector<int>& range = isBig ? settings.m_BigBag : settings.m_SmallBag;
	return Random::shared().range(range.at(0), range.at(1));
}

void countAsShaken(int gold) {
	Player::instance().dailyqManager.RegisterDailyQuestChange(DailyQuestType::ShakeCatsForGold, gold);
}
} // namespace

void CatClickLoot::showLoot(RewardEnum kind) {
	m_rewardType = kind;
	m_isFull = true;
	showKind();
	m_rewardObject->setActive(true);
	// Clicks have to wait for activateLoot. collectAll doesn't, since collect asks for m_isFull
	// and not for the collider.
	m_collider->setInteractable(false);
	m_animator->setTrigger("Fly");
	SoundManager::instance().PlaySolo(flyingSound);
	start(drop());
}

void CatClickLoot::showKind() {
	const auto show = [this](Ref<Sprite> lying, Ref<Sprite> rising) {
		m_rewardImage->setSprite(lying);
		m_flyImage->setSprite(rising);
	};
	if (m_rewardType == RewardEnum::Gem) return show(m_gemSp, m_gemTextSp);
	if (m_rewardType == RewardEnum::Snowball) return show(m_snowball, m_snowball);
	if (m_rewardType != RewardEnum::EasterEgg) return show(m_goldSp, m_goldTextSp);
	// Drawn once for both pictures, so that the egg that rises is the one that lay there.
	const Ref<Sprite> egg = Random::shared().pick(m_easterEggSp);
	show(egg, egg);
}

// A straight line to the front of the floor, where the yard can always be dragged clear of the main screen's buttons;
// the animation adds the arc.
Task CatClickLoot::drop() {
	constexpr float duration = 0.5f;
	const MainHall& hall = *object()->findAbove<MainHall>();
	const Vec2 from = object()->localPosition().xy();
	const float aside = Random::shared().range(-RandomDropRange, RandomDropRange);
	// Kept between the hall's sides: from 4 with 6 aside, a maxX of 8 stops it at 8.
	const Vec2 to{std::clamp(from.x + aside, hall.minX, hall.maxX),
	              hall.lowerMaxY - Random::shared().range(0.0f, 0.4f)};
	for (float passed = 0; passed < duration; passed += static_cast<float>(Time::frame())) {
		object()->setLocalPosition(lerp(from, to, passed / duration));
		co_await nextFrame();
	}
	object()->setLocalPosition(to);
}

void CatClickLoot::activateLoot() {
	m_collider->setInteractable(true);
	SoundManager::instance().Play(Random::shared().pick(landingSounds));
}

bool CatClickLoot::collect(double shownAfter) {
	if (!m_isFull || !isLive() || StateManager::instance().getState() != StateEnum::Mainhall) return false;
	m_isFull = false;
	// The gain is booked and saved at once; just its showing waits, so a delay can't lose it.
	m_amountText->setText(joined("+", give()));
	Player::Save(false);
	start(showGain(shownAfter));
	return true;
}

Task CatClickLoot::showGain(double after) {
	if (after > 0) co_await seconds(after);
	m_rewardObject->setActive(false);
	m_animator->setTrigger("Click");
	SoundManager::instance().Play(Random::shared().pick(landingSounds));
}

// Tells how much it gave.
int CatClickLoot::give() const {
	// A gem moves the daily quest on as if it were this much gold. Snowballs and eggs don't count
	// for it.
	constexpr int goldWorthOfAGem = 25;
	Player& player = Player::instance();
	switch (m_rewardType) {
	case RewardEnum::Snowball:
		++player.stats().events.snowballs;
		return 1;
	case RewardEnum::EasterEgg:
		++player.stats().events.easterEggs;
		++player.stats().events.totalEasterEggs;
		return 1;
	case RewardEnum::Gem:
		player.garrison.setGems(player.garrison.Gems() + 1);
		countAsShaken(goldWorthOfAGem);
		return 1;
	// Takes in the kinds without a case of their own, just as showKind draws them as gold.
	default:
		const int gold = drawGoldOfABag();
		player.garrison.setGold(player.garrison.Gold() + gold);
		countAsShaken(gold);
		return gold;
	}
}

void CatClickLoot::removeLoot() { object()->setActive(false); }
