#pragma once

#include "engine/interface/Button.h"
#include "frame/screens/Window.h"
#include "frame/widgets/RowList.h"
#include "hall/screen/InventoryPrefab.h"

// The backpack, in which the player switches the alchemists' boosts on and off before a quest. A quest's popup counts
// anew when this window has closed.
class GuildItemInventory : public Window {
public:
	// Marks the backpack's buttons until it is next opened: a boost has come from the alchemists.
	static void promptBackpack() { s_hasNewItem = true; }
	static bool hasNewItem() { return s_hasNewItem; }

	void Show() override;
	void changeSelected(Ref<InventoryPrefab> item);
	void activateButton();

private:
	void select(Ref<InventoryPrefab> item);
	void updateItemStats();
	void updateActivateButton();

	static inline bool s_hasNewItem = false;

	Ref<RowList> m_content;
	Ref<Object> m_details, m_nothingText; // for a backpack with and without entries
	Ref<Image> m_bigImage;
	Ref<Label> m_nameText, m_descriptionText;
	Ref<Button> m_activateButton;
	Ref<Object> m_activateText, m_deactivateText;
	Ref<Sound> m_clickSound;

	std::vector<Ref<InventoryPrefab>> m_items;
	Ref<InventoryPrefab> m_currentItem;

	FIELDS(GuildItemInventory, m_content, m_details, m_nothingText, m_bigImage, m_nameText, m_descriptionText,
	       m_activateButton, m_activateText, m_deactivateText, m_clickSound)
	OPERATIONS(GuildItemInventory, activateButton)
};

// A button that opens the backpack, with a mark while something new lies in it.
class BackpackButton : public Component {
public:
	void Open();

private:
	void enabled() override { m_backpackPrompt->setActive(GuildItemInventory::hasNewItem()); }

	Ref<Object> m_backpackPrompt;

	FIELDS(BackpackButton, m_backpackPrompt)
	OPERATIONS(BackpackButton, Open)
};
