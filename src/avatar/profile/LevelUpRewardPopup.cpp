/*
 * Gathers the parts that levels unlock, grouped by level, and shows a card for each group with an
 * image for each part. The popup fills the cards, a card fills its images, and an image opens the
 * popup for its part. The text for experience also serves the tooltip on the player's profile.
 */
#include "avatar/profile/LevelUpRewardPopup.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "avatar/profile/PlayerCatPopup.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/ScrollView.h"

LISTED(LevelUpRewardPopup)
LISTED(LevelUpRewardPopupCard)
LISTED(LevelUpRewardPopupImage)

namespace {
// The map sorts by level, which puts the cards in order, and a level without parts gets none. The
// pointers lead to the catalogue's own parts and are kept by the images, so those parts must stay
// where they are.
std::map<int, std::vector<KindAndPart>> partsByLevel() {
	using enum CustomizePart;
	std::map<int, std::vector<KindAndPart>> levels;
	for (const CustomizePart kind : {Face, Base, Item, Outfit, Weapon}) {
		for (const PlayerCatPart& part : PlayerCatSpriteDatabase::instance().GetAllPartsOfType(kind)) {
			if (part.unlockType == PlayerCatPart::UnlockType::LevelUp && part.levelReq > 0)
				levels[part.levelReq].emplace_back(kind, &part);
		}
	}
	return levels;
}
} // namespace

void LevelUpRewardPopup::Show() {
	Window::Show();
	const GarrsionData& garrison = Player::instance().garrison;
	m_levelText->setText(joined(garrison.Level()));
	m_experienceText->setText(experience());
	m_xpBar->setValue(garrison.ExpProgression());

	const auto levels = partsByLevel();
	m_cards->show<LevelUpRewardPopupCard>(
	    levels, [](LevelUpRewardPopupCard& card, const auto& level) { card.Setup(level.first, level.second); });
	const auto cards = m_cards->rows<Object>();
	// Counts the levels up to and including the garrison's own, which is also the index of the
	// next card. The card after that one is revealed, or the last if there is none: with cards for
	// 2, 5, 9 and 12 at level 5, reached is 2 and the card at index 3 is revealed.
	const auto reached = static_cast<std::size_t>(std::distance(levels.begin(), levels.upper_bound(garrison.Level())));
	m_scrollView->setVerticalPosition(1);
	// Without cards, size() - 1 would wrap round to a huge index.
	if (!cards.empty()) m_scrollView->reveal(*cards[std::min(reached + 1, cards.size() - 1)]);
}

std::string LevelUpRewardPopup::experience() {
	const GarrsionData& garrison = Player::instance().garrison;
	return joined(ZevUtil::displayNumber(garrison.Exp()), "/",
	              ZevUtil::displayNumber(static_cast<int>(garrison.expRequired())));
}

void LevelUpRewardPopupCard::Setup(int lvl, const std::vector<KindAndPart>& parts) {
	const bool isReached = Player::instance().garrison.Level() >= lvl;
	m_levelText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_level"), lvl));
	m_checkmark->setActive(isReached);
	m_fadeOverlayImg->setActive(!isReached);
	m_children->show<LevelUpRewardPopupImage>(parts, &LevelUpRewardPopupImage::Init);
}

void LevelUpRewardPopupImage::Init(const KindAndPart& part) {
	m_part = part;
	image->setSprite(Assets::find<Sprite>(ZevUtil::getPlayerPartTypeSpriteString(part.first)));
	m_playerCat->tryoutPart(part.first, part.second->stringID);
}

// Whether the part is shown as locked depends on owning it, not on the level: a ticked card can
// still hold a part that opens as locked.
void LevelUpRewardPopupImage::ShowItemPopup() {
	lazy<PlayerCatPopup>()->Show(m_part.first, m_part.second->stringID, !m_part.second->isOwned());
}
