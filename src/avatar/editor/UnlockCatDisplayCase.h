#pragma once

#include "avatar/PlayerCatPartDisplayCase.h"
#include "frame/screens/Window.h"

class CateDexCatCard;

// Tells that a part of the avatar comes with a hero, and shows that hero's shadow.
class UnlockCatDisplayCase : public Window {
public:
	using Window::Show;
	void Show(CustomizePart part, const std::string& partString, const std::string& catType);

private:
	Ref<CateDexCatCard> m_catCard;
	Ref<PlayerCatPartDisplayCase> m_playerCat;

	FIELDS(UnlockCatDisplayCase, m_catCard, m_playerCat)
};
