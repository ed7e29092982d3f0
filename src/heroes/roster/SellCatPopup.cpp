/*
 * Trades one hero of the roster for a reward. Show works out the reward and fills the window,
 * trySell checks whether the hero may go and waits for the confirming tap, and SellCat pays out
 * the same m_gift that was shown. The steps share catID and m_gift, so Show with an id has to come
 * first.
 */
#include "heroes/roster/SellCatPopup.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Label.h"
#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/widgets/SecondTap.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatType.h"

LISTED(SellCatPopup)

void SellCatPopup::Show(int id) {
	Show();
	catID = id;
	catCard->setCat(id);
	const CatCollection& roster = Player::instance().cats;
	m_sellButton->setWithinReach(roster.reasonToStay(*roster.getCat(id)).empty());
	showGift(*CatTypeDatabase::instance().getCatType(roster.getCat(id)->catTypeID));
}

void SellCatPopup::showGift(const CatType& hero) {
	// The grade is the place in matCost: grade 2 takes the third amount, and a grade of 3 or more
	// throws.
	const auto grade = static_cast<std::size_t>(hero.grade);
	m_gift = Reward(static_cast<float>(matCost.at(grade)), hero.m_materialType);
	const bool fits = Player::instance().garrison.hasRoomFor({m_gift});
	m_aboutText->setText(ReadXML::getString(ReadXML::Game, fits ? "menu_sell_text" : "menu_sell_noRoom"));
	m_image->setSprite(SpriteManager::instance().getReward(m_gift.Type));
	m_text->setText(ZevUtil::displayNumber(static_cast<int>(m_gift.amount)));
}

void SellCatPopup::Hide() {
	// Without this, hiding a closed window would raise OnPopupClosed again.
	if (!isOpen()) return;
	Window::Hide();
	OnPopupClosed(m_isSold);
}

void SellCatPopup::trySell() {
	const CatCollection& roster = Player::instance().cats;
	const std::string reason = roster.reasonToStay(*roster.getCat(catID));
	if (!reason.empty()) return m_errorTooltip->showError(ReadXML::getString(ReadXML::Game, reason));
	if (m_secondTap->confirms(catID)) SellCat();
}

void SellCatPopup::SellCat() {
	SoundManager::instance().Play(acceptSound);
	Player::instance().cats.removeCat(catID);
	Player::instance().garrison.add(m_gift.Type, static_cast<int>(m_gift.amount));
	Player::Save(false);
	// Has to be set before Hide, which hands it to the listeners.
	m_isSold = true;
	Hide();
}
