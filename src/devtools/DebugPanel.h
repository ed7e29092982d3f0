#pragma once

#include "engine/interface/TextField.h"
#include "frame/screens/Window.h"

class MenuTabManager;
class RowList;

// The cheat panel: numbers to type and buttons that change the player at once. Nothing asks twice.
class DebugPanel : public Window {
public:
	void Show() override;

	// The hero or the quest whose id is typed in the field.
	void AddCatType();
	// Fetches the saved game at the address in the field, and goes on with it if it is a whole one.
	void loadDebugSave() { start(fetchTextFile(m_debugSaveAddress->text())); }

private:
	Task fetchTextFile(std::string address);

	Ref<MenuTabManager> m_tabs;
	Ref<RowList> m_numbers, m_gifts, m_timers, m_products, m_tools;
	Ref<TextField> typefield, m_debugSaveAddress;

	FIELDS(DebugPanel, m_tabs, m_numbers, m_gifts, m_timers, m_products, m_tools, typefield, m_debugSaveAddress)
	OPERATIONS(DebugPanel, AddCatType, loadDebugSave)
};
