#pragma once

#include "devtools/editor/Unlockable.h"
#include "engine/interface/Label.h"
#include "engine/interface/TextField.h"

class LookDisplay;
class PlayerCatPartDisplayCase;
class RowList;

// The save editor's page of what is bought, claimed and unlocked: two lists that can be searched, and a preview.
class ShopItemEditorManager : public Component {
public:
	// Saves, and moves the cards into the other list.
	void setOwned(std::vector<Unlockable> items, bool owned);
	void preview(const Unlockable& item);

	void FilterUnclaimed();
	void FilterClaimed();
	void ClaimAllFilteredItems() { setOwned(listed(false, m_unclaimedSearch->text()), true); }
	void ClaimAllItems() { setOwned(m_items, true); }
	void RemoveAllItems() { setOwned(m_items, false); }
	// As many parts from the shop and the outfit boxes as the field says, by chance.
	void AddNewGuildLeaderItems();
	// Counts the present event's heroes for money anew. The count never sinks.
	void UpdateEventIAPCatBuff();

private:
	void started() override;
	std::vector<Unlockable> listed(bool owned, std::string_view search) const;
	void showLists();
	void showEventBuff();

	Ref<RowList> m_unclaimedGrid, m_claimedGrid;
	Ref<TextField> m_unclaimedSearch, m_claimedSearch, m_randomGuildLeaderItemAmountInput;
	Ref<PlayerCatPartDisplayCase> m_playerDisplayCase;
	Ref<LookDisplay> m_outfitCat;
	Ref<Label> m_buffAmountText;

	std::vector<Unlockable> m_items;

	FIELDS(ShopItemEditorManager, m_unclaimedGrid, m_claimedGrid, m_unclaimedSearch, m_claimedSearch,
	       m_randomGuildLeaderItemAmountInput, m_playerDisplayCase, m_outfitCat, m_buffAmountText)
	OPERATIONS(ShopItemEditorManager, FilterUnclaimed, FilterClaimed, ClaimAllFilteredItems, ClaimAllItems,
	           RemoveAllItems, AddNewGuildLeaderItems, UpdateEventIAPCatBuff)
};
