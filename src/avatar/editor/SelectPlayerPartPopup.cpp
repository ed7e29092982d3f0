/*
 * Lets the player pick one of several parts, each worn by a cat on its own card. Show fills the
 * cards and clears the choice, a click on a card marks it, and confirming hands its id to the
 * callback.
 */
#include "avatar/editor/SelectPlayerPartPopup.h"

#include "avatar/PlayerCat.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Label.h"

LISTED(SelectPlayerPartPopup)

void SelectPlayerPartPopup::Show(Action<std::string> selectCallback, const AvatarDraft& look, CustomizePart kind,
                                 const std::vector<std::string>& partIds) {
	Window::Show();
	m_selectCallback = std::move(selectCallback);
	m_playerPartIds = partIds;
	const auto dress = [look, kind](Object& card, const std::string& id) {
		// Each card starts from a fresh copy, so the caller's draft is never changed.
		AvatarDraft candidate = look;
		candidate.wear(kind, id);
		for (const CustomizePart each : AvatarDraft::kinds)
			card.findBelow<PlayerCat>()->setPart(candidate.worn(each).stringID, each);
		card.findBelow<Label>()->setText(ReadXML::getString(candidate.worn(kind).name));
	};
	m_cards->show<Object>(partIds, dress, {this, &SelectPlayerPartPopup::onSelectPartButtonClicked});
	onSelectPartButtonClicked("");
}

void SelectPlayerPartPopup::onSelectPartButtonClicked(const std::string& id) {
	m_selectedId = id;
	const auto cards = m_cards->rows<Object>();
	// Cards and ids are matched by index, so Show stores the ids before it first calls this.
	for (std::size_t i = 0; i < cards.size(); ++i) cards[i]->find("Chosen")->setActive(m_playerPartIds[i] == id);
	m_confirmButton->setInteractable(!id.empty());
}

void SelectPlayerPartPopup::onConfirmButtonClicked() {
	if (!isOpen() || m_selectedId.empty()) return;
	// Closed before the callback, which may leave the scene.
	Hide();
	m_selectCallback(m_selectedId);
}
