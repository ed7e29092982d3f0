/*
 * Leads a gift window through its taps. The first opens the box, and the next lets a subclass try
 * the gift on or else closes it. Subclasses fill the box through put and supply what opening and
 * closing mean. After opening and trying on, the button rests for a moment, so that a quick double
 * tap can't skip a step.
 */
#include "rewards/GiftBox.h"

#include "core/ZevUtil.h"
#include "frame/display/SpriteManager.h"
#include "frame/screens/ScreenStack.h"

LISTED(GiftBox)

bool GiftBox::holdsSecret() {
	const Ref<GiftBox> box = ScreenStack::instance().top().as<GiftBox>();
	return box && !box->m_isOpened;
}

void GiftBox::openBox() {
	if (!m_isOpened) {
		m_isOpened = true;
		m_button->find<Image>()->setTakesTaps(true);
		m_boxAnimator->setTrigger("Open");
		start(BlockButton());
		return open();
	}
	// The exchange lets tryOn run only once, so the tap after a successful one closes the box.
	if (std::exchange(m_isTriedOn, true) || !tryOn()) return Close();
	m_rewardImg->object()->setActive(false);
	start(BlockButton());
}

Task GiftBox::BlockButton() {
	m_button->setInteractable(false);
	co_await seconds(0.9);
	m_button->setInteractable(true);
}

void GiftBox::put(Ref<Sprite> sprite, float amount) {
	Show();
	// The first thing uses the tile that is there, a later one a copy of the last.
	if (m_rewardImg->sprite()) m_rewardImg = copy(m_rewardImg, m_rewardImg->object()->parent());
	m_rewardImg->setSprite(sprite);
	// The whole part is what the player gets.
	m_rewardImg->object()->findBelow<Label>()->setText(amount > 0 ? ZevUtil::displayNumber(static_cast<int>(amount))
	                                                              : "");
}

void GiftBox::vanish() {
	m_button->setInteractable(false);
	m_boxAnimator->setTrigger("Close");
	start(HideSoon());
}

Task GiftBox::HideSoon() {
	co_await seconds(0.2);
	Hide();
}

Ref<Sprite> GiftBox::icon(const Reward& reward) { return SpriteManager::instance().getReward(reward.Type); }

Ref<Sprite> GiftBox::iconOf(CustomizePart kind) {
	return Assets::find<Sprite>(ZevUtil::getPlayerPartTypeSpriteString(kind));
}
