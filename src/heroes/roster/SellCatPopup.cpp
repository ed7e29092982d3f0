#include "heroes/roster/SellCatPopup.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Label.h"
#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/widgets/SecondTap.h"
#include "heroes/CatTypeDatabase.h"

LISTED(SellCatPopup)

void SellCatPopup::Show(int id) {
	Show();
	catID = id;
	catCard->setCat(id);
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(Player::instance().cats.getCat(id)->catTypeID);
	m_soulType = type->m_materialType;
	actualCost = matCost[type->grade == CatSettings::Grade::Mythic ? 1 : 0];
	m_image->setSprite(SpriteManager::instance().getReward(m_soulType));
	m_text->setText(joined(actualCost));
}

void SellCatPopup::Hide() {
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
	Player::instance().garrison.add(m_soulType, actualCost);
	Player::Save(false);
	m_isSold = true;
	Hide();
}
