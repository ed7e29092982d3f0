#pragma once

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

class CatData;
class CatSelect_PopupCard;
class ErrorTooltip;
class RowList;
class SecondTap;

// Lets the player choose some of their heroes to give up, for a formula or a mission. The first heroes, favourites,
// those on a quest and those of too low a level can't be chosen, and say why.
class CatSelect_Popup : public Window {
public:
	using Window::Show;
	// Lists the heroes in the given order. The callback hears once of up to `amount` ids, in the order in which they
	// were chosen, and not at all when the window is only closed.
	void Show(const std::vector<Ref<CatData>>& heroes, int amount, int level, Action<std::vector<int>> callback);
	// Asks for one hero who leaves for good as soon as the choice is made. So the head says that, and a second tap
	// confirms it.
	void ShowFarewell(const std::vector<Ref<CatData>>& heroes, int level, Action<std::vector<int>> callback);
	// Also with nobody chosen, which takes back an earlier choice.
	void ConfirmButton();

private:
	void closed() override { m_callback = {}; }
	void Selected(Ref<CatData> hero);
	void ShowErrorTooltip(const CatSelect_PopupCard& card);
	void showChoice();
	void mark(CatSelect_PopupCard& card) const;
	bool maxSelected() const { return std::ssize(ids) >= m_maxAmount; }

	Ref<RowList> m_cards;
	Ref<Label> m_headline, m_amountText;
	Ref<Button> m_confirmButton;
	Ref<Object> m_nobody; // stands in place of an empty list
	Ref<ErrorTooltip> favoriteTooltip;
	Ref<SecondTap> m_secondTap;
	Ref<Sound> m_clickSound, m_refusalSound;

	Action<std::vector<int>> m_callback;
	std::vector<int> ids;
	int m_maxAmount = 0;
	bool m_isFarewell = false;

	FIELDS(CatSelect_Popup, m_cards, m_headline, m_amountText, m_confirmButton, m_nobody, favoriteTooltip, m_secondTap,
	       m_clickSound, m_refusalSound)
	OPERATIONS(CatSelect_Popup, ConfirmButton)
};
