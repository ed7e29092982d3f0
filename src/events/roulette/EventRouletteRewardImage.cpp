/*
 * Shows one roulette prize as a picture with a caption, and opens a closer look at it from the
 * info button. Setup has to run first, since the other methods read the prize that it stores.
 * Heroes and looks get their caption at once and their portrait later, when the sprite pack
 * reaches catPortraitCallback.
 */
#include "events/roulette/EventRouletteRewardImage.h"

#include "avatar/profile/PlayerCatPopup.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatSpritePack.h"
#include "heroes/definitions/CatType.h"
#include "heroes/popups/CatPopup.h"
#include "shop/ShopDatabase.h"

LISTED(EventRouletteRewardImage)

void EventRouletteRewardImage::Setup(const EventRouletteSettings::BundleReward& prize) {
	// A pointer is kept and not a copy, so the prize must outlive its use here.
	m_bundleReward = &prize;
	// A load still running for the previous prize could otherwise put its portrait over the new
	// one.
	if (m_loading) m_loading->stop();
	m_infoButton->setActive(prize.isHero() || !prize.unlockId().empty());
	m_notif->setActive(isNew());

	const Action<Ref<CatSpritePack>> showPortrait(this, &EventRouletteRewardImage::catPortraitCallback);
	// Parts of the avatar are handled first because their list of rewards may be empty, and the
	// last branch reads its front.
	if (prize.isOutfit) {
		show(prize.displaySprite, "");
	} else if (prize.isHero()) {
		show({}, heroAtHighestRank()->title());
		m_loading = heroAtHighestRank()->getSpritePack(showPortrait);
	} else if (prize.isLook()) {
		show({}, ReadXML::getString(ReadXML::Game, "game_outfit"));
		m_loading = heroAtHighestRank()->getSpritePack(showPortrait, lookId());
	} else {
		const Reward& first = prize.rewards.front();
		show(prize.displaySprite ? prize.displaySprite : SpriteManager::instance().getReward(first.Type),
		     ZevUtil::displayNumber(static_cast<int>(first.amount)));
	}
}

void EventRouletteRewardImage::onInfoButtonClicked() {
	const EventRouletteSettings::BundleReward& prize = *m_bundleReward;
	if (prize.isOutfit) return lazy<PlayerCatPopup>()->ShowFromUnlockableId(prize.partType, prize.partUnlockId, false);
	if (prize.isHero()) return lazy<CatPopup>()->ShowFromCatType(heroAtHighestRank(), false);
	lazy<CatPopup>()->ShowFromPackID(heroAtHighestRank(), lookId(), false);
}

void EventRouletteRewardImage::show(Ref<Sprite> sprite, const std::string& text) {
	m_image->setSprite(sprite);
	m_image->setEnabled(bool(sprite));
	m_text->setText(text);
}

void EventRouletteRewardImage::catPortraitCallback(Ref<CatSpritePack> pack) {
	// The caption was set when the load began, so it is passed through unchanged.
	show(pack->typePortrait, m_text->text());
}

Ref<CatType> EventRouletteRewardImage::heroAtHighestRank() const {
	// A hero's reward names the type directly, while a look names a shop item whose catID leads to
	// the hero.
	const std::string id = m_bundleReward->isHero() ? m_bundleReward->rewards.front().extra : lookId();
	return CatTypeDatabase::instance().getCatType(CatType::idAt(ZevUtil::getStartString(id), CatSettings::Rank::Epic));
}

std::string EventRouletteRewardImage::lookId() const {
	return ShopDatabase::GetItemByID(m_bundleReward->unlockId())->catID;
}

bool EventRouletteRewardImage::isNew() const {
	if (m_bundleReward->isHero()) return !ZevUtil::getCatAnyTypeCollected(m_bundleReward->rewards.front().extra);
	return !m_bundleReward->unlockId().empty() && !Player::instance().garrison.hasBought(m_bundleReward->unlockId());
}
