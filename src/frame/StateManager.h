#pragma once

#include "engine/base/Event.h"
#include "engine/data/Enum.h"

// Which screen or popup the player looks at.
ENUM(StateEnum, Mainhall, Questboard, SpeedPotion, QuestboardPop, CatSelection, QuestReward, Icebox, EvolvePop, SellPop,
     CatDex, CatDexInfo, Shop, DisplayCasePop, Converter, Settings, LevelUp, NextStoryQuest, Dialog, Alchemy, Popup,
     Storybook)

// Holds that state, also from one scene to the next. Whoever opens a screen sets it. A popup that can open over
// several screens remembers the state it found and gives it back; the others leave the main hall behind them.
class StateManager {
public:
	static StateManager& instance();

	StateEnum getState() const { return m_currentState; }
	void setState(StateEnum state);
	Event<StateEnum> OnStateChanged;

private:
	StateEnum m_currentState = StateEnum::Mainhall;
};
