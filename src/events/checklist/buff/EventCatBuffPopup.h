#pragma once

#include "engine/interface/Image.h"
#include "frame/bars/ProgressBar.h"
#include "frame/menus/Menu.h"
#include "frame/widgets/RowList.h"

class CatPortraitGenerator;

// The checklist's page about the boost: the event's materials and their multiplier, and the heroes who raise it.
class EventCatBuffPopup : public Menu {
public:
	void Show() override;

private:
	void refresh();
	void showMaterials();
	void CheckCats();

	Ref<RowList> m_eventMats, m_catPortraits;
	Ref<ProgressBar> m_fillBar;
	Ref<Label> m_currentBoostText;
	std::vector<Ref<Object>> m_buffEffects; // for one hero, and for two
	Ref<Object> m_shopButton;

	FIELDS(EventCatBuffPopup, m_eventMats, m_catPortraits, m_fillBar, m_currentBoostText, m_buffEffects, m_shopButton)
};

// One of these heroes, or a question mark in its place.
class EventCatBuffPortrait : public Component {
public:
	void show(const std::string& catID, bool isRevealed);

private:
	Ref<CatPortraitGenerator> m_portrait;
	Ref<Object> m_defaultPortrait, m_checkmark;

	FIELDS(EventCatBuffPortrait, m_portrait, m_defaultPortrait, m_checkmark)
};
