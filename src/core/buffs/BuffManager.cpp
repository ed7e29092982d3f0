/*
 * Keeps the player's list of buffs: it begins them from their definitions, takes charges and drops
 * those that have ended. The definitions stay in AlchemySettings and are found by id, so a buff's
 * type is looked up each time and not stored with it. Timed buffs end either when someone asks for
 * them or on a timer tick, if the listener is registered.
 */
#include "core/buffs/BuffManager.h"

#include "core/ExternalTimer.h"
#include "core/scenes/SceneChangeEventManager.h"
#include "engine/assets/Rules.h"
#include "hall/alchemy/AlchemySettings.h"

#include <algorithm>

namespace {
// Also the limit in checkTime, which drops a timed buff with more than this left; a longer
// duration would be dropped on the next check.
constexpr float longest = 60; // minutes

const Rule<Buff> s_buffRule([](const Buff& buff) {
	const bool hasCharges = buff.buffType != BuffType::Charges || buff.amount > 0;
	Rules::demand(hasCharges, joined("\"", buff.buffID, "\" can never be brewed: it needs an `amount`"));
	const bool lasts = buff.buffType != BuffType::Timed || (buff.duration > 0 && buff.duration <= longest);
	Rules::demand(lasts, joined("\"", buff.buffID, "\" ends at once: its `duration` must be 1 to ", longest));
});

std::unique_ptr<ActiveBuff> begun(const Buff& buff) {
	switch (buff.buffType) {
	case BuffType::Charges:
		return std::make_unique<ChargeBuff>(buff.buffID, buff.amount);
	case BuffType::Permanent:
		return std::make_unique<PermanentBuff>(buff.buffID);
	default:
		return std::make_unique<TimedBuff>(buff.buffID, buff.duration);
	}
}
} // namespace

const Buff* BuffManager::getBuff(const std::string& buff) const {
	const std::vector<Buff>& buffs = AlchemySettings::instance().m_buffs;
	const auto found = std::ranges::find(buffs, buff, &Buff::buffID);
	return found == buffs.end() ? nullptr : &*found;
}

// A buff whose definition is gone has the type None. Neither getAvailableBuff nor checkTime ends
// such a buff, even if it is a timed one.
BuffType BuffManager::getTypeFromBuff(const ActiveBuff& buff) const {
	const Buff* definition = getBuff(buff.buffID);
	return definition ? definition->buffType : BuffType::None;
}

void BuffManager::createBuff(const Buff& b) {
	const auto same = std::ranges::find_if(availableBuffs, [&](const auto& buff) { return buff->buffID == b.buffID; });
	if (same == availableBuffs.end()) return availableBuffs.push_back(begun(b));
	// The new buff begins switched off, so the state is carried over from the one it replaces.
	const bool isSwitchedOn = (*same)->activated; // by the player
	*same = begun(b);
	(*same)->activated = isSwitchedOn;
}

void BuffManager::removeBuff(const ActiveBuff& buff) {
	Log::info("Buffmanager removeBuff() ", availableBuffs.size());
	// The id is copied, because `buff` may itself be an entry of the list and would be destroyed
	// while the others are still compared.
	std::erase_if(availableBuffs, [id = buff.buffID](const auto& own) { return own->buffID == id; });
}

bool BuffManager::useCharge(const std::string& buff) {
	const Ref<ActiveBuff> active = getAvailableBuff(buff);
	if (!active) return false;
	active->subtractVariable(1);
	// Meant for buffs with charges: the others answer -1 and would be removed whole by the first
	// use.
	if (active->getVariable() <= 0) removeBuff(*active);
	return true;
}

Ref<ActiveBuff> BuffManager::getAvailableBuff(const std::string& buff) {
	const auto found = std::ranges::find_if(availableBuffs, [&](const auto& own) { return own->buffID == buff; });
	if (found == availableBuffs.end()) return {};
	const Ref<ActiveBuff> active = found->get();
	const auto timed = active.as<TimedBuff>();
	// Exactly no time left still counts as running; only a negative rest ends the buff.
	if (!timed || getTypeFromBuff(*active) != BuffType::Timed || timed->timeLeft() >= TimeSpan()) return active;
	removeBuff(*active);
	return {};
}

void BuffManager::checkTime() {
	std::erase_if(availableBuffs, [this](const auto& buff) {
		const auto* timed = dynamic_cast<const TimedBuff*>(buff.get());
		return timed && getTypeFromBuff(*buff) == BuffType::Timed &&
		       (timed->timeLeft() < TimeSpan() || timed->timeLeft() > TimeSpan::fromMinutes(longest));
	});
}

void BuffManager::regTimerListener() {
	// The scene's change takes off both listeners, itself included, so the next scene has to
	// register again.
	ExternalTimer::OnTimerTick.add(this, &BuffManager::checkTime);
	SceneChangeEventManager::instance().onSceneChanged.add(this, &BuffManager::unRegTimerListener);
}

void BuffManager::unRegTimerListener() {
	ExternalTimer::OnTimerTick.remove(this, &BuffManager::checkTime);
	SceneChangeEventManager::instance().onSceneChanged.remove(this, &BuffManager::unRegTimerListener);
}
