/*
 * Shows one reward as a tile, with its number, its shine, a mark for missing room and its flight.
 * InitSlot sets the picture and the reward, and updateSlot later changes the trait's share and
 * counts the number to the new total. m_shownTotal keeps the value from which the next count
 * starts. m_showBonus makes it a bonus tile, which alone can shine and show the boost and trait
 * texts.
 */
#include "rewards/RewardSlot.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/RewardManager.h"
#include "engine/scene/Time.h"
#include "events/ZevrinEventManager.h"
#include "frame/display/ColorManager.h"
#include "frame/display/SpriteManager.h"
#include "shop/vip/VIP_Settings.h"

LISTED(RewardSlot)

namespace {
// Whether quests bring more of it on the player's VIP days.
bool growsByVIP(RewardEnum type) {
	const VIP_Level& level = VIP_Settings::instance().getCurrentLevel();
	// Tokens and experience need a level that raises them above 1, while gold and event rewards
	// need no such check.
	if (RewardManager::isGuildToken(type) && level.repTokenModifier > 1) return true;
	if (type == RewardEnum::Experience && level.questRewardModifier > 1) return true;
	return type == RewardEnum::Gold || ZevrinEventManager::isEventReward(type);
}
} // namespace

bool RewardSlot::isRare() const {
	return type() == RewardEnum::RareMetal || type() == RewardEnum::RareWood || type() == RewardEnum::RareCloth;
}

void RewardSlot::InitSlot(Ref<Sprite> sprite, const Reward& reward) {
	// A count still running would write over the new number.
	stopCounting();
	m_img->setSprite(sprite);
	m_reward = reward;
	m_shownTotal = reward.getBaseAmount();
	m_text->setText(ZevUtil::displayNumber(static_cast<int>(reward.getFullAmount())));
	updateMaterial();
}

void RewardSlot::InitSlot(Ref<Sprite> sprite, const Reward& reward, float percent, bool showBonus) {
	// Must come before the other InitSlot, whose updateMaterial reads it.
	m_showBonus = showBonus;
	InitSlot(sprite, reward);
	const float amount = showBonus ? reward.getFullAmount() : reward.getBaseAmount();
	// Replaces the number that the call above wrote: 40 at a percent of 0.5 reads 20.
	m_text->setText(joined(showBonus ? "<b>+</b>" : "", ZevUtil::displayNumber(static_cast<int>(amount * percent))));
}

void RewardSlot::showRoom(bool fits) {
	m_text->setColor(ColorManager::instance().GetColor(fits ? "text_button_brown" : "text_full"));
	if (m_noRoom) m_noRoom->setActive(!fits && !m_flight); // on its way it passes over what others press
}

void RewardSlot::updateSlot(float multi) {
	// A multi of 1.2 on an amount of 50 gives a trait share of about 10. The share is set and not
	// added, so repeated calls don't pile up.
	m_reward.traitAmount = (multi - 1) * m_reward.amount;
	const float total = m_reward.getFullAmount();
	if (total != m_shownTotal) {
		stopCounting();
		m_counting = start(ZevUtil::textAnim(m_text, static_cast<int>(m_shownTotal), static_cast<int>(total), 0.4f));
	}
	m_shownTotal = total;
	updateMaterial();
}

void RewardSlot::stopCounting() {
	if (m_counting) m_counting->stop();
}

void RewardSlot::showAnim() {
	m_animator->setTrigger("Show");
	if (isRare() && m_showParticle) m_showParticle->play();
	m_boostText->setActive(m_showBonus && m_reward.boostAmount > 0);
	m_traitText->setActive(m_showBonus && m_reward.traitAmount > 0);
}

void RewardSlot::fly(Vec2 from, Vec2 to) {
	// The tile sits at its start at once and waits there for 0.2 seconds before Fly moves it.
	m_imgParent->setAnchoredPosition(from);
	m_flight = start(Fly(to));
}

Task RewardSlot::Fly(Vec2 to) {
	constexpr double duration = 0.5;
	co_await seconds(0.2);
	const Vec2 from = m_imgParent->anchoredPosition();
	for (double elapsed = 0; elapsed < duration; elapsed += Time::frame()) {
		m_imgParent->setAnchoredPosition(from + (to - from) * static_cast<float>(elapsed / duration));
		co_await nextFrame();
	}
	// The last step of the loop falls short of the goal, so the exact place is set here.
	m_imgParent->setAnchoredPosition(to);
}

void RewardSlot::updateMaterial() {
	if (!m_showBonus) return;
	const auto shine = [this](const char* material) {
		m_img->setMaterial(SpriteManager::instance().getMaterial(material));
	};
	// The first case that holds decides. Active VIP status comes before the reward's own shares,
	// and a boost before a trait, so without VIP a reward with both shines as boosted.
	if (Player::instance().vipManager.isVIPStatusActive()) {
		if (growsByVIP(type())) shine("Shine_Boost");
	} else if (m_reward.subAmount > 0 || m_reward.boostAmount > 0) {
		shine("Shine_Boost");
	} else if (m_reward.traitAmount > 0) {
		shine("Shine_Trait");
	} else {
		m_img->setMaterial(m_standardMaterial);
	}
}
