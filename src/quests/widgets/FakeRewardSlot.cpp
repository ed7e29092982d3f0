/*
 * Fills a tile from a preview, where a sure reward gets a plus sign before its text and any other
 * shows the text alone.
 */
#include "quests/widgets/FakeRewardSlot.h"

#include "frame/display/SpriteManager.h"
#include "heroes/definitions/Trait.h"

LISTED(FakeRewardSlot)

void FakeRewardSlot::initFakeReward(const RewardPreview& preview) {
	const SpriteManager& sprites = SpriteManager::instance();
	m_img->setSprite(sprites.getReward(preview.reward));
	m_text->setText(preview.isSure ? "+" + preview.text : preview.text);
	m_sourceImage->setSprite(preview.trait ? preview.trait->sprite : sprites.getReward(preview.buffID + "_Icon"));
}
