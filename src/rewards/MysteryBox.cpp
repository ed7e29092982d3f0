/*
 * Holds a reward while its box is shown, and hands it to the callback on closing.
 */
#include "rewards/MysteryBox.h"

LISTED(MysteryBox)

void MysteryBox::init(Action<Reward, CatBox> callback, const Reward& reward) {
	m_callback = std::move(callback);
	m_reward = reward;
	put(icon(reward), reward.getBaseAmount());
}

void MysteryBox::Close() {
	m_callback(m_reward, CatBox::None);
	vanish();
}
