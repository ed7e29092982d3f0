/*
 * Shows the selected hero and carries out what the player does to it. SetCat stores the id, and
 * the rest of the panel uses it to reach the hero's entry in the roster's list. New names and
 * marks go into the player's data, are saved, and are passed to the roster so that its cards agree
 * with the panel. The popups answer through events, after which the hero is shown anew or taken
 * off the list.
 */
#include "heroes/roster/IceboxInfo.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/save/ZevrinJSON.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Label.h"
#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "heroes/armory/Armory.h"
#include "heroes/book/CateDexSettings.h"
#include "heroes/evolve/UpgradeCatPopup.h"
#include "heroes/roster/BoostExpPopup.h"
#include "heroes/roster/Icebox.h"
#include "heroes/roster/SellCatPopup.h"
#include "shop/ShopItem.h"

LISTED(IceboxInfo)

namespace {
std::string gameText(const char* id) { return ReadXML::getString(ReadXML::Game, id); }

void refuse(const std::string& reason) {
	GlobalErrorTooltipManager::instance().hideTooltip(); // an earlier message would swallow this one
	GlobalErrorTooltipManager::instance().showTooltip(reason);
}

// The fortress can be bought one level at a time, and the shop counts from the first one that everybody has.
std::string fullYardText() {
	const GarrsionData& garrison = Player::instance().garrison;
	// At hall level 0 the item looked for is "upgrade.sleephall.level1", and the text names level
	// 2. If the shop has no such item, the text gives only the capacity.
	const int next = garrison.SleepHallLevel() + 1;
	const bool isSold = Assets::has<ShopItem>(joined("upgrade.sleephall.level", next));
	if (!isSold) return filled(gameText("menu_icebox_fullYard"), garrison.CatCapacity());
	return filled(gameText("menu_icebox_visible_tooltip"), garrison.CatCapacity(), next + 1);
}
} // namespace

// Needs a catID that is in the roster's current list, since the lookup gives null for others.
// After RemoveCat there is no hero to ask for.
IceboxVirtualCatCard& IceboxInfo::hero() const { return *iceboxParent->getVirtualCatCard(catID); }

// Showing the hero.

void IceboxInfo::SetCat(int id) {
	// Stored before anything else, because hero() looks up the entry by it.
	catID = id;
	m_infoHolder->setActive(true);
	m_emptyHint->setActive(false);
	m_card->setCat(id);
	// The figure belongs to m_card, so the card has to be given its hero first.
	infoCat()->setState(CatState::Sitting);
	nameText->setText(hero().m_catdata->Name());
	showAbilities(*hero().m_type);
	showButtons(*hero().m_type);
	showToggles();
}

void IceboxInfo::RemoveCat() {
	catID = -1;
	m_infoHolder->setActive(false);
	m_emptyHint->setActive(true);
}

void IceboxInfo::refresh() {
	// The roster goes first: it renews the type in the hero's entry, from which SetCat then takes
	// the skills, trait and buttons.
	iceboxParent->updateCat();
	SetCat(catID);
}

void IceboxInfo::showAbilities(const CatType& type) {
	// The labels set the count, so a type needs at least as many skills as there are labels; at()
	// throws otherwise.
	for (std::size_t skill = 0; skill < m_skillNames.size(); ++skill)
		m_skillNames[skill]->setText(type.skills.at(skill)->title());
	m_traitName->setText(type.traits.front()->title());
}

void IceboxInfo::showButtons(const CatType& type) {
	const CatData& cat = *hero().m_catdata;
	const Ref<CatType> next = type.next();
	upgradeButton->setActive(bool(next));
	// A hero with no next type can't evolve and loses the button. The embers shown are those of
	// the next type, not of the present one.
	if (next) {
		const Ref<Sprite> embers = SpriteManager::instance().getReward(next->m_materialType);
		m_upgradeImg->setSprite(embers);
		m_upgradeImg->setEnabled(bool(embers));
	}
	// A hero on a quest gets no prompt, even if its type could evolve.
	m_upgradePrompt->setActive(cat.taskId == 0 && ZevUtil::isCatUpgradable(type));
	m_armoryPrompt->setActive(Player::instance().notifManager.CatHasNewOutfit(type.baseType));
	m_boostButton->setActive(cat.Level() < CatSettings::instance().maxLevel);
}

void IceboxInfo::showToggles() {
	const auto show = [](const Ref<Image>& image, bool isOn) {
		image->setMaterial(SpriteManager::instance().greyUnless(isOn));
		image->object()->find("Tick")->setActive(isOn);
	};
	show(m_favoriteImage, hero().m_isFavorite);
	show(m_visibleImage, hero().m_isVisible);
}

// Changing it.

void IceboxInfo::changeName(std::string newName) {
	const Ref<CatData> cat = Player::instance().cats.getCat(catID);
	if (!cat) {
		return GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical,
		                                           "IceboxInfo cd is null (IceboxInfo)");
	}
	ZevrinJSON::ValidateInputString(newName);
	cat->setName(newName);
	iceboxParent->updateCat();
	Player::Save(false);
	// Read back from the hero and not from newName, because an empty input brings back the hero's
	// own name.
	nameText->setText(cat->Name());
}

void IceboxInfo::toggleFavoriteButton() {
	CatCollection& cats = Player::instance().cats;
	// A reference into the roster's entry, so flipping it also changes what updateMarks puts on
	// the card.
	bool& isFavorite = hero().m_isFavorite;
	isFavorite ? cats.removeFavorite(catID) : cats.addFavorite(catID);
	isFavorite = !isFavorite;
	marksChanged();
}

void IceboxInfo::toggleVisibleButton() {
	Player& player = Player::instance();
	bool& isVisible = hero().m_isVisible;
	if (isVisible) {
		player.cats.setToInactive(catID);
		isVisible = false;
	} else if (player.cats.setToActive(catID)) {
		isVisible = true;
	} else {
		// Joining the hall can fail, unlike leaving it. The flag then stays off, in step with the
		// collection, and the player is told why.
		refuse(fullYardText());
	}
	marksChanged();
}

void IceboxInfo::marksChanged() {
	SoundManager::instance().Play(clickSound);
	Player::Save(false);
	showToggles();
	iceboxParent->updateMarks();
}

// Its popups, each of which is made anew for one hero.

void IceboxInfo::SellButtonPressed() {
	// Asked before the favourite mark, so a legend that is also a favourite gets the legend's
	// message.
	if (CateDexSettings::instance().isLegend(hero().m_type->baseType))
		return refuse(gameText("menu_icebox_legendary_tooltip"));
	if (hero().m_isFavorite) return refuse(gameText("menu_icebox_favorite_tooltip"));
	sellPopupPrefab->Show(catID);
	sellPopupPrefab->OnPopupClosed.add(this, &IceboxInfo::OnSellPopupClosed);
}

void IceboxInfo::OnSellPopupClosed(bool sold) {
	// The roster selects another hero or empties the panel itself, so no refresh is needed here.
	if (sold) iceboxParent->removeCat();
}

void IceboxInfo::UpgradeButtonPressed() {
	upgradePopupPrefab->Show(catID);
	upgradePopupPrefab->OnPopupClosed.add(this, &IceboxInfo::OnUpgradePopupClosed);
}

void IceboxInfo::OnUpgradePopupClosed(bool upgraded) {
	if (upgraded) refresh();
}

void IceboxInfo::BoostButtonPressed() {
	m_boostPopup->Show(catID);
	// Fires once the new level is saved and before the climb starts, so the panel already shows
	// the result while the popup still plays.
	m_boostPopup->OnBoosted.add(this, &IceboxInfo::refresh);
}

void IceboxInfo::OutfitButtonPressed() {
	m_armory->Show(catID);
	m_armory->OnClosed.add(this, &IceboxInfo::refresh);
}
