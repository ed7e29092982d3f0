/*
 * Lists the available formulas meant for the backpack and lets the player switch the selected
 * one's boost. Show builds the rows and selects one; a press on a row comes in through
 * changeSelected. The switch itself lies in the player's ActiveBuff, so activateButton changes and
 * saves it there, then redraws rows and button from it.
 */
#include "hall/screen/GuildItemInventory.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "frame/sound/SoundManager.h"
#include "hall/alchemy/AlchemySettings.h"

LISTED(GuildItemInventory)
LISTED(BackpackButton)

namespace {
bool belongsInBackpack(const AlchemyFormula& formula) {
	return formula.m_Inventory == AlchemyFormula::Inventory::GuildInventory &&
	       formula.m_status == AlchemyFormula::CraftableStatus::Available;
}
} // namespace

void GuildItemInventory::Show() {
	Window::Show();
	s_hasNewItem = false;
	m_content->show<InventoryPrefab>(AlchemySettings::instance().m_formulas | std::views::filter(belongsInBackpack),
	                                 &InventoryPrefab::itemInit);
	m_items = m_content->rows<InventoryPrefab>();
	m_details->setActive(!m_items.empty());
	m_nothingText->setActive(m_items.empty());
	// Without an earlier choice, the first row is selected.
	if (!m_items.empty()) select(m_currentItem ? m_currentItem : m_items.front());
}

void GuildItemInventory::changeSelected(Ref<InventoryPrefab> item) {
	// Show calls select directly, so that opening the window makes no click.
	select(item);
	SoundManager::instance().Play(m_clickSound);
}

void GuildItemInventory::activateButton() {
	if (const Ref<ActiveBuff> boost = m_currentItem->boost()) { // it may have run out since it was shown
		boost->activated = !boost->activated;
		Player::Save(false);
	}
	// Also done when the boost is gone, so that its row fades and the button can no longer be
	// pressed.
	updateItemStats();
	updateActivateButton();
	SoundManager::instance().Play(m_clickSound);
}

void GuildItemInventory::select(Ref<InventoryPrefab> item) {
	m_currentItem = item;
	for (const Ref<InventoryPrefab>& other : m_items) other->setSelected(other == item);
	m_bigImage->setSprite(item->formula().m_rewardImage);
	m_nameText->setText(ReadXML::getString(ReadXML::Alchemy, item->formula().m_name));
	m_descriptionText->setText(ReadXML::getString(ReadXML::Alchemy, item->formula().m_description));
	updateActivateButton();
}

void GuildItemInventory::updateItemStats() {
	for (const Ref<InventoryPrefab>& item : m_items) item->updateAmount();
}

void GuildItemInventory::updateActivateButton() {
	const bool isOn = m_currentItem->checkActivated();
	m_activateButton->setInteractable(m_currentItem->isAvailable());
	m_activateText->setActive(!isOn);
	m_deactivateText->setActive(isOn);
}

void BackpackButton::Open() {
	// The mark is otherwise set just when this button is enabled, so it is taken off here by hand.
	m_backpackPrompt->setActive(false);
	lazy<GuildItemInventory>()->Show();
}
