#pragma once

#include "frame/screens/Window.h"

class HeroCatOutfitDisplayCase;

// The cheer for a hero's new look that was made or won.
class PopupPurchaseCompleteCatOutfit : public Window {
public:
	using Window::Show;
	// By the look's id: "knight_shiny".
	void Show(const std::string& newCatOutfit);

private:
	Ref<HeroCatOutfitDisplayCase> m_catHolder;

	FIELDS(PopupPurchaseCompleteCatOutfit, m_catHolder)
};
