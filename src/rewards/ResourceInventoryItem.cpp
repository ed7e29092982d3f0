/*
 * Shows how much the player has of one resource and follows its changes. The item listens to the
 * garrison's events and passes over those for other materials. A change starts a count from the
 * number now written to the new one. Since write keeps m_amount equal to the text, a count that is
 * cut short hands over where it stood.
 */
#include "rewards/ResourceInventoryItem.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "engine/animate/Animator.h"
#include "engine/base/Curve.h"
#include "engine/scene/Time.h"
#include "frame/display/SpriteManager.h"
#include "frame/widgets/RowList.h"
#include "rewards/GiftBox.h"

LISTED(ResourceInventoryItem)

void ResourceInventoryItem::created() { Player::bind(this, &ResourceInventoryItem::bindToPlayer); }

void ResourceInventoryItem::bindToPlayer() {
	GarrsionData& garrison = Player::instance().garrison;
	for (auto* changed : {&garrison.OnGoldChanged, &garrison.OnGemsChanged, &garrison.OnTicketChanged,
	                      &garrison.OnSoulsChanged, &garrison.OnMaterialChanged, &garrison.OnEventChanged}) {
		changed->add(this, &ResourceInventoryItem::amountChanged);
	}
	// False on the first binding. On a later one the number still belongs to the former player, so
	// it is replaced at once, without counting.
	const bool showsFormerPlayer = std::exchange(m_isBound, true);
	if (!showsFormerPlayer || !isLive()) return;
	if (m_counting) m_counting->stop();
	write(ZevUtil::getRewardMaterial(m_material));
}

void ResourceInventoryItem::showOwned(RewardEnum material) {
	m_material = material;
	const Ref<Sprite> icon = SpriteManager::instance().getReward(material);
	m_image->setSprite(icon);
	if (m_shadow) m_shadow->setSprite(icon);
	// A count for the former material would write over the new number.
	if (m_counting) m_counting->stop();
	write(ZevUtil::getRewardMaterial(material));
	object()->setActive(true);
}

void ResourceInventoryItem::amountChanged(RewardEnum material, int /*difference*/) {
	// An item that isn't live can skip this, because enabled() reads the amount afresh.
	if (material != m_material || !isLive()) return;
	if (m_counting) m_counting->stop();
	// The amount is read anew from the player; the event's difference isn't used.
	m_counting = start(Count(ZevUtil::getRewardMaterial(material)));
}

// What comes out of a box is counted once the player has seen it.
Task ResourceInventoryItem::Count(int to) {
	constexpr double duration = 0.3;
	const Curve changeSpeed;
	const double from = m_amount;
	co_await seconds(0.1);
	while (to > m_amount && GiftBox::holdsSecret()) co_await nextFrame();
	if (const auto animator = find<Animator>(); animator && to > m_amount) animator->setTrigger("Gained");
	for (double time = 0; time < duration; time += Time::frame()) {
		// Going from 100 to 200, a curve value of 0.5 writes 150.
		write(static_cast<int>(from + (to - from) * changeSpeed(static_cast<float>(time / duration))));
		co_await nextFrame();
	}
	// The loop ends before the curve is asked for its end, so the exact amount is written here.
	write(to);
}

void ResourceInventoryItem::write(int amount) {
	m_amount = amount;
	m_amountText->setText(ZevUtil::displayNumber(amount));
	const bool isFull = amount >= Player::instance().garrison.capacity(m_material);
	m_amountText->setColor(isFull ? fullColor() : m_standardColor);
}

Color ResourceInventoryItem::fullColor() const {
	using enum RewardEnum;
	const bool isRareSoul = m_material == SoulRedRare || m_material == SoulGreenRare || m_material == SoulBlueRare;
	return isRareSoul ? m_rareFullColor : m_fullColor;
}

void ResourceInventoryItem::show(const std::vector<RewardEnum>& kinds, RowList& items) {
	items.show<ResourceInventoryItem>(kinds, &ResourceInventoryItem::showOwned);
}
