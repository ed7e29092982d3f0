/*
 * Turns button presses into changes of the draft and shows the result. Each handler alters the
 * draft or the selected kind, then calls refresh, which dresses the figure and redraws rows,
 * arrows, counter and colours from the draft alone. begin must run first, as it creates the draft
 * that the rest uses. Names are checked by typedName and stored by setName, apart from the draft.
 */
#include "avatar/editor/AvatarEditor.h"

#include "core/Player.h"
#include "core/save/ZevrinJSON.h"
#include "core/texts/ReadXML.h"
#include "frame/sound/SoundManager.h"
#include "online/names/ZevrinFirebaseUtil.h"

LISTED(AvatarEditor)

void AvatarEditor::begin(AvatarDraft::Parts (*offer)(const AvatarDraft::Parts&)) {
	m_draft.emplace(offer);
	m_inputField->setText(Player::instance().m_playerCatManager.getCatName());
	refresh();
}

void AvatarEditor::selectPart(CustomizePart kind) {
	m_currentPart = kind;
	refresh();
	click();
}

void AvatarEditor::arrowButton(bool increase) {
	m_draft->step(m_currentPart, increase);
	refresh();
	click();
}

void AvatarEditor::selectColor(OutfitColor select) {
	// The draft hands out a copy, so the variant found in it stays valid while wear changes the
	// draft. A colour that the design lacks leaves the look alone.
	const AvatarDraft::Parts variants = m_draft->variants(m_currentPart);
	const auto variant = std::ranges::find(variants, select, &PlayerCatPart::color);
	if (variant != variants.end()) m_draft->wear(m_currentPart, variant->stringID);
	refresh();
	click();
}

void AvatarEditor::refresh() {
	dress();
	for (const CustomizePart kind : AvatarDraft::kinds) rowOf(kind).show(m_draft->worn(kind), kind == m_currentPart);
	m_arrows->setPosition(rowOf(m_currentPart).object()->position());

	const std::string& wornId = currentPart().stringID;
	m_indexText->setText(
	    joined(m_draft->findPartIndex(m_currentPart, wornId) + 1, "/", m_draft->designs(m_currentPart).size()));
	// An empty part has no colours to choose, and tails get no buttons either, as variants returns
	// nothing for them.
	m_colorButtons->show<CustomizeColorButton>(wornId.ends_with("_empty") ? AvatarDraft::Parts()
	                                                                      : m_draft->variants(m_currentPart),
	                                           [wornId](CustomizeColorButton& button, const PlayerCatPart& part) {
		                                           button.show(part, part.stringID == wornId);
	                                           },
	                                           {this, [this](const PlayerCatPart& part) { selectColor(part.color); }});
}

// Only what has changed, since gear is gone for some frames while it is replaced.
void AvatarEditor::dress() {
	for (const CustomizePart kind : AvatarDraft::kinds) {
		const std::string& id = m_draft->worn(kind).stringID;
		// The exchange notes the new id and yields the former one, so a part is loaded only when
		// they differ. The base comes before the hair in kinds, so the draft's tail is asked for
		// after the one that a base brings.
		if (std::exchange(m_dressedIn.at(static_cast<std::size_t>(kind)), id) != id) m_playerCat->setPart(id, kind);
	}
}

void AvatarEditor::click() const { SoundManager::instance().PlaySolo(m_clickSound); }

std::optional<std::string> AvatarEditor::typedName() const {
	std::string name = m_inputField->text();
	if (!ZevrinJSON::ValidateInputString(name)) return std::nullopt;
	const ZevrinFirebaseUtil& filter = ZevrinFirebaseUtil::instance();
	if (filter.superBadWordFilterFunc(name) || filter.badWordFilterFunc(name)) return std::nullopt;
	return name;
}

void AvatarEditor::setName(const std::optional<std::string>& name) {
	// A reference into the player's record, so the assignment below changes the avatar's name at
	// once.
	std::string& kept = Player::instance().m_playerCatManager.m_playerCatName;
	kept = name.value_or(ReadXML::getString(ReadXML::Game, "menu_customize_catname"));
	m_inputField->setText(kept);
}
