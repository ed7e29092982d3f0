/*
 * Runs one station of the yard, from its lock to the collecting of its material. Once the player
 * is bound, the material manager's ticks move the bubble's fill, and its completion event brings
 * the bubble up. A tap on an open station goes to setNotifOff, which collects and then has
 * showState draw everything afresh. Station levels choose the picture and the filling time, while
 * the garrison's level decides whether the station is open.
 */
#include "hall/buildings/MaterialButton.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/settings/AtLevel.h"
#include "core/settings/GarrisonSettings.h"
#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"
#include "hall/LevelGateObject.h"

LISTED(MaterialButton)

int MaterialButton::getLevelCap(RewardEnum type) {
	switch (type) {
	case RewardEnum::Wood:
		return 2;
	case RewardEnum::Metal:
		return 3;
	case RewardEnum::Cloth:
		return 4;
	default:
		// With -1, a type without a station of its own counts as open from garrison level 0 on.
		return -1;
	}
}

bool MaterialButton::getLevelCapPerFarmingType(RewardEnum type) {
	// The cap itself is still locked: wood has 2, so it opens at garrison level 3.
	return Player::instance().garrison.Level() > getLevelCap(type);
}

void MaterialButton::started() { Player::bind(this, &MaterialButton::regEvents); }

void MaterialButton::regEvents() {
	Player& player = Player::instance();
	player.matManager.onTimeTick.add(this, &MaterialButton::setTime);
	player.matManager.onTimeComplete.add(this, &MaterialButton::timeIsOver);
	player.garrison.OnUpgradedFarming.add(this, &MaterialButton::updateStationSprite);
	player.garrison.OnLevelUp.add(this, &MaterialButton::showState);
	updateStationSprite();
	showState();
}

void MaterialButton::showState() {
	const bool isOpen = getLevelCapPerFarmingType(m_type);
	m_stationImage->setMaterial(SpriteManager::instance().greyUnless(isOpen));
	m_lock->setActive(!isOpen);
	m_lockText->setText(joined(getLevelCap(m_type) + 1));
	m_bubble->setActive(isOpen);

	const MaterialManager& stations = Player::instance().matManager;
	setTime(stations.timeSinceCollected(m_type), m_type);
	// A result of -1 from calculateCollected means that there is nothing to collect yet, so the
	// bubble stays down.
	find<Animator>()->setBool("Show", isOpen && stations.calculateCollected(m_type) != -1);
}

void MaterialButton::updateStationSprite() {
	m_stationImage->setSprite(atLevel(m_stationSprites, tierOf(ZevUtil::getFarmLevel(m_type))));
	m_stationImage->setNativeSize();
}

void MaterialButton::setTime(TimeSpan span, RewardEnum type) {
	// The manager's events carry the type of the station they concern, and each button picks out
	// its own.
	if (type != m_type) return;
	const float minutesToFill = atLevel(GarrisonSettings::instance().m_CollectionTime, ZevUtil::getFarmLevel(m_type));
	const float fill = clamp01(static_cast<float>(span.totalMinutes()) / minutesToFill);
	m_bubbleMask->setFillAmount(fill);
	// The cast cuts off the fraction, so 119 of 120 minutes reads 99%, and 100% appears only when
	// the time is up.
	m_fillText->setText(joined(static_cast<int>(fill * 100), "%"));

	const int factor =
	    MaterialManager::overtimeFactor(static_cast<int>(span.totalMinutes()), static_cast<int>(minutesToFill));
	m_multiplierText->object()->setActive(factor > 1);
	m_multiplierText->setText(joined("x", factor));
}

void MaterialButton::timeIsOver(RewardEnum type) {
	if (type == m_type && getLevelCapPerFarmingType(m_type)) find<Animator>()->setBool("Show", true);
}

void MaterialButton::setNotifOff() {
	MaterialManager& stations = Player::instance().matManager;
	const int amount = stations.calculateCollected(m_type);
	if (amount == -1) {
		find<Animator>()->setTrigger("Nudge");
		return showState(); // the clock may have been set back
	}
	const GarrsionData& garrison = Player::instance().garrison;
	// Asked before anything is taken, so a refusal leaves the material in the station.
	if (!m_roomQuestion->mayTake(Reward(static_cast<float>(amount), m_type))) return;
	// Has to be read before giveRewards, as garrison is a reference and shows the new amount
	// afterwards. With 90 in a store for 100 and 30 collected, the number that flies up is 10.
	const int before = garrison.amount(m_type);
	stations.giveRewards(m_type, amount);
	SoundManager::instance().Play(m_collectSound);
	find<Animator>()->setTrigger("Collect");
	// What the store has no room for is lost, and not to be boasted of.
	const int gained = garrison.amount(m_type) - before;
	if (gained > 0) m_getNumber->Show(SpriteManager::instance().getReward(m_type), gained);
	showState();
}

void MaterialButton::showTooltip() { LevelGateObject::tellUnlockLevel(getLevelCap(m_type) + 1); }
