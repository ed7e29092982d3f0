/*
 * Sets the picture and amount, then starts a short flight that ends with the object switched off.
 */
#include "rewards/FlyingReward.h"

#include "core/ZevUtil.h"
#include "frame/sound/SoundManager.h"

LISTED(FlyingReward)

void FlyingReward::Show(Ref<Sprite> sprite, int amount) {
	m_img->setSprite(sprite);
	Show(amount);
}

void FlyingReward::Show(Ref<Sprite> sprite) {
	m_img->setSprite(sprite);
	Show();
}

void FlyingReward::Show(int amount) {
	Show();
	// Has to follow Show(), which clears the text.
	if (m_text) m_text->setText(joined("<b>+</b>", ZevUtil::displayNumber(amount)));
}

void FlyingReward::Show() {
	if (m_text) m_text->setText("");
	object()->setActive(false); // one that still flies begins anew
	// Under a hidden parent it stays off, with no sound and no flight.
	if (const Ref<Object> parent = object()->parent(); parent && !parent->shown()) return;
	object()->setActive(true);
	SoundManager::instance().Play(m_sound);
	start(FlyUp());
}

Task FlyingReward::FlyUp() {
	co_await seconds(0.4);
	object()->setActive(false);
}
