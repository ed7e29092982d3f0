/*
 * Takes a choice of heroes from a list to a callback. Show() resets the last choice and builds the
 * cards, Selected() adds or removes ids as cards are tapped, and showChoice() brings cards, count
 * and button in line with them. ConfirmButton() closes the window and hands the ids over.
 */
#include "heroes/popups/CatSelect_Popup.h"

#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Interface.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/ErrorTooltip.h"
#include "frame/widgets/RowList.h"
#include "frame/widgets/SecondTap.h"
#include "heroes/CatData.h"
#include "heroes/popups/CatSelect_PopupCard.h"

#include <algorithm>

LISTED(CatSelect_Popup)

void CatSelect_Popup::Show(const std::vector<Ref<CatData>>& heroes, int amount, int level,
                           Action<std::vector<int>> callback) {
	Window::Show();
	// The ids and the limit have to be set before the cards are filled, because mark() reads both.
	ids.clear();
	m_maxAmount = amount;
	m_isFarewell = false;
	m_callback = std::move(callback);
	favoriteTooltip->hideError();
	m_nobody->setActive(heroes.empty());
	const char* headline = amount == 1 ? "menu_select_titleOne" : "menu_select_title";
	m_headline->setText(ReadXML::getString(ReadXML::Game, headline));

	const auto fill = [this, level](CatSelect_PopupCard& card, Ref<CatData> hero) {
		card.init(hero, level);
		mark(card);
	};
	m_cards->clear();
	m_cards->show<CatSelect_PopupCard>(heroes, fill, {this, &CatSelect_Popup::Selected});
	showChoice();
}

void CatSelect_Popup::ShowFarewell(const std::vector<Ref<CatData>>& heroes, int level,
                                   Action<std::vector<int>> callback) {
	Show(heroes, 1, level, std::move(callback));
	// Set after Show(), which clears the flag and writes its own headline.
	m_isFarewell = true;
	m_headline->setText(ReadXML::getString(ReadXML::Game, "menu_honor_whoLeaves"));
}

// The window closes first, so that the callback may open it anew.
void CatSelect_Popup::ConfirmButton() {
	if (m_isFarewell && !ids.empty() && !m_secondTap->confirms(ids.front())) return;
	// Copied because closed() empties m_callback.
	const Action<std::vector<int>> callback = m_callback;
	Hide();
	callback(std::exchange(ids, {}));
}

void CatSelect_Popup::Selected(Ref<CatData> hero) {
	const auto cards = m_cards->rows<CatSelect_PopupCard>();
	const auto card = *std::ranges::find(cards, hero->id, [](const auto& one) { return one->m_catID; });
	if (!card->refusal().empty()) return ShowErrorTooltip(*card);

	const bool isChosen = std::ranges::count(ids, hero->id) > 0;
	// The second click of a double click would undo what the first one chose.
	if (isChosen && Interface::isDoubleClick()) return;
	// With a limit of 1 the chosen hero has to be tapped off before another can be taken.
	if (!isChosen && maxSelected()) return Log::info("Cant SELECT NY MORE CATS");
	isChosen ? void(std::erase(ids, hero->id)) : ids.push_back(hero->id);
	SoundManager::instance().Play(m_clickSound);
	favoriteTooltip->hideError();
	// A first tap on confirm was meant for the earlier choice, so it must not count for this one.
	m_secondTap->disarm();
	showChoice();
}

void CatSelect_Popup::ShowErrorTooltip(const CatSelect_PopupCard& card) {
	SoundManager::instance().Play(m_refusalSound);
	favoriteTooltip->hideError();
	favoriteTooltip->showError(card.refusal());
}

void CatSelect_Popup::showChoice() {
	// All cards are marked anew, since reaching the limit concerns the others too.
	for (const auto& card : m_cards->rows<CatSelect_PopupCard>()) mark(*card);
	m_amountText->setText(filled(ReadXML::getString(ReadXML::Game, "menu_select_chosen"), ids.size(), m_maxAmount));
	m_confirmButton->setWithinReach(!ids.empty());
}

void CatSelect_Popup::mark(CatSelect_PopupCard& card) const {
	card.setSelected(std::ranges::count(ids, card.m_catID) > 0, maxSelected());
}
