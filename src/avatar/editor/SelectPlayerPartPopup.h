#pragma once

#include "avatar/editor/AvatarDraft.h"
#include "engine/interface/Button.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"

// Shows a look side by side in several parts of one kind, of which the player takes one.
class SelectPlayerPartPopup : public Window {
public:
	using Window::Show;
	void Show(Action<std::string> selectCallback, const AvatarDraft& look, CustomizePart kind,
	          const std::vector<std::string>& partIds);
	void onConfirmButtonClicked();

private:
	void onSelectPartButtonClicked(const std::string& id);

	Ref<RowList> m_cards;
	Ref<Button> m_confirmButton;

	std::vector<std::string> m_playerPartIds;
	std::string m_selectedId;
	Action<std::string> m_selectCallback;

	FIELDS(SelectPlayerPartPopup, m_cards, m_confirmButton)
	OPERATIONS(SelectPlayerPartPopup, onConfirmButtonClicked)
};
