#pragma once

#include "avatar/PlayerCat.h"
#include "avatar/editor/AvatarDraft.h"
#include "avatar/editor/CustomizeButtons.h"
#include "engine/interface/TextField.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"

#include <optional>

// What both of the avatar's editors are: a figure that wears a draft, a row for each kind of part with arrows beside
// the selected one, the colours of its design, and a name.
class AvatarEditor : public Window {
public:
	void selectPart(CustomizePart kind);
	virtual void arrowButton(bool increase);
	virtual void selectColor(OutfitColor select);

protected:
	// Dresses the figure in the saved look and begins with the face.
	void begin(AvatarDraft::Parts (*offer)(const AvatarDraft::Parts&));
	// Shows the draft, after any change.
	virtual void refresh();
	void click() const;

	const PlayerCatPart& currentPart() const { return m_draft->worn(m_currentPart); }
	CustomizeKindButton& rowOf(CustomizePart kind) const { return *m_partButtons.at(static_cast<std::size_t>(kind)); }
	// What stands in the name's field; nothing when that is blank or abusive.
	std::optional<std::string> typedName() const;
	// Into the field and the record. Without a name the avatar gets the usual one.
	void setName(const std::optional<std::string>& name);

	Ref<PlayerCat> m_playerCat;
	Ref<CustomizeArrowButton> m_arrows;
	Ref<RowList> m_colorButtons;
	Ref<TextField> m_inputField;

	std::optional<AvatarDraft> m_draft;
	CustomizePart m_currentPart = CustomizePart::Face;

private:
	void dress();

	std::vector<Ref<CustomizeKindButton>> m_partButtons; // by kind
	Ref<Label> m_indexText;
	Ref<Sound> m_clickSound;

	std::array<std::string, AvatarDraft::kinds.size()> m_dressedIn;

	FIELDS(AvatarEditor, m_playerCat, m_arrows, m_colorButtons, m_inputField, m_partButtons, m_indexText, m_clickSound)
	OPERATIONS(AvatarEditor, selectPart, arrowButton)
};
