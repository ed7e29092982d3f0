#pragma once

#include "engine/data/Enum.h"
#include "engine/scene/Object.h"

class AllianceTab;

// The pages of an alliance, of which one is shown.
class AllianceTabMenu : public Component {
public:
	CLASS_ENUM(Tabs, RECOMMENDED, CREATE, SEARCH)

	void ShowTab(Tabs tab);
	void HideAll();

private:
	std::vector<Ref<AllianceTab>> m_menues;

	FIELDS(AllianceTabMenu, m_menues)
	OPERATIONS(AllianceTabMenu, ShowTab, HideAll)
};

class AllianceTab : public Component {
public:
	virtual void Show() { m_parent->setActive(true); }
	virtual void Hide() { m_parent->setActive(false); }

	AllianceTabMenu::Tabs m_tabType = AllianceTabMenu::Tabs::RECOMMENDED;

private:
	Ref<Object> m_parent;

	FIELDS(AllianceTab, m_tabType, m_parent)
};
