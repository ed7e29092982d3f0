#pragma once

#include "avatar/PlayerCatPartDisplayCase.h"
#include "frame/screens/Window.h"

// Shows how a part or a whole look would suit the player's avatar, in any scene: `lazy<PlayerCatPopup>()->Show(...)`.
class PlayerCatPopup : public Window {
public:
	using Window::Show;
	// One part and no other gear. A locked one is grey.
	void Show(CustomizePart part, const std::string& partString, bool locked);
	void ShowFromUnlockableId(CustomizePart part, const std::string& unlockableId, bool locked);
	// Where an id is empty, the avatar keeps its own part.
	void ShowAllParts(const std::string& catBase, const std::string& face, const std::string& item,
	                  const std::string& outfit, const std::string& weapon);

private:
	Ref<PlayerCatPartDisplayCase> m_display;
	Ref<Label> m_title;
	Ref<Object> m_lockedNote;

	FIELDS(PlayerCatPopup, m_display, m_title, m_lockedNote)
};
