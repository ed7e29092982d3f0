/*
 * Shows one card for each hero line of a formula and gathers the ids chosen on them. A tap on a
 * card opens CatSelect_Popup, whose answer goes back to the card and refreshes the craft button.
 * Craft() passes all ids to the callback, once each card is full and a second tap has confirmed.
 */
#include "hall/alchemy/widgets/AlchemyCatSelectPopup.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/SecondTap.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/definitions/CatType.h"
#include "heroes/popups/CatSelect_Popup.h"

#include <algorithm>

LISTED(AlchemyCatSelectPopupCard)
LISTED(AlchemyCatSelectPopup)

void AlchemyCatSelectPopupCard::init(const FormulaMaterial& line) {
	m_mat = line;
	// A portrait still loading for an earlier line could otherwise arrive late and replace the new
	// one.
	if (m_portraitLoading) m_portraitLoading->stop();
	m_portraitLoading = CatTypeDatabase::instance().AssignPortrait(ZevUtil::getCommonFromBaseType(line.id), m_portrait);
	m_nameText->setText(CatType::titleOf(line.id));
	m_levelFrame->setActive(line.level > 1);
	m_levelText->setText(joined(line.level));
	// Comes after m_mat is set, because it shows the amount and compares with it.
	setChosen({});
}

void AlchemyCatSelectPopupCard::setChosen(const std::vector<int>& heroIds) {
	m_ids = heroIds;
	m_amountText->setText(joined(m_ids.size(), "/", m_mat.amount));
	m_portrait->setMaterial(SpriteManager::instance().greyUnless(gotMats()));
	m_openMark->setActive(!gotMats());
	m_doneMark->setActive(gotMats());
}

void AlchemyCatSelectPopup::Show(const Formula& formula, Action<std::vector<int>> craftCallback) {
	Window::Show();
	m_craftCallback = std::move(craftCallback);
	m_errorTooltip->hideError();
	const auto heroLines = static_cast<std::size_t>(std::ranges::count_if(formula.m_mats, &FormulaMaterial::isHero));
	// Card i takes material i, which works only because heroes stand first: with two hero lines
	// and then cloth, cards 0 and 1 get the heroes. The lines are copied, so the filler doesn't
	// depend on the formula's lifetime.
	const auto fill = [lines = formula.m_mats](AlchemyCatSelectPopupCard& card, std::size_t i) { card.init(lines[i]); };
	m_buttonParent->show<AlchemyCatSelectPopupCard>(std::views::iota(std::size_t{0}, heroLines), fill,
	                                                {this, &AlchemyCatSelectPopup::showCatsPopup});
	showCraftButton();
}

// Whoever is chosen on another card isn't offered again.
void AlchemyCatSelectPopup::showCatsPopup(std::size_t cardIndex) {
	const Ref<AlchemyCatSelectPopupCard> card = m_buttonParent->rows<AlchemyCatSelectPopupCard>().at(cardIndex);
	std::vector<int> taken = chosenHeroes();
	// The card's own heroes stay on offer, so that the player can keep them.
	for (const int own : card->getIds()) std::erase(taken, own);

	std::vector<Ref<CatData>> heroes = Player::instance().cats.getAllCats();
	std::erase_if(heroes, [&](const Ref<CatData>& hero) {
		// The underscore makes the whole id match, not just the start of a longer name.
		return !hero->catTypeID.starts_with(card->line().id + "_") || std::ranges::count(taken, hero->id) > 0;
	});
	// A first tap given before the choice changes must not count as consent to the new one.
	m_secondTap->disarm();
	const auto chosen = [this, card](const std::vector<int>& heroIds) {
		card->setChosen(heroIds);
		showCraftButton();
	};
	lazy<CatSelect_Popup>()->Show(heroes, card->line().amount, card->line().level, {card.get(), chosen});
}

void AlchemyCatSelectPopup::showCraftButton() { m_craftButton->setWithinReach(isComplete()); }

bool AlchemyCatSelectPopup::isComplete() const {
	const auto cards = m_buttonParent->rows<AlchemyCatSelectPopupCard>();
	return std::ranges::all_of(cards, [](const auto& card) { return card->gotMats(); });
}

std::vector<int> AlchemyCatSelectPopup::chosenHeroes() const {
	std::vector<int> heroIds;
	for (const auto& card : m_buttonParent->rows<AlchemyCatSelectPopupCard>())
		std::ranges::copy(card->getIds(), std::back_inserter(heroIds));
	return heroIds;
}

void AlchemyCatSelectPopup::Craft() {
	if (!isOpen()) return;
	if (!isComplete()) return m_errorTooltip->showError(ReadXML::getString(ReadXML::Game, "tooltip_errorresources"));
	if (!m_secondTap->confirms()) return;
	// The cards keep their ids when the window hides, so they can still be gathered afterwards.
	Hide();
	m_craftCallback(chosenHeroes());
}
