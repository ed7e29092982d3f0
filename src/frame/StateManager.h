#pragma once

#include "engine/base/Event.h"
#include "engine/data/Enum.h"

// Which screen or popup the player looks at.
ENUM(StateEnum, Mainhall, Questboard, SpeedPotion, QuestboardPop, CatSelection, QuestReward, Icebox, EvolvePop, SellPop,
     CatDex, CatDexInfo, Shop, DisplayCasePop, Converter, Settings, LevelUp, NextStoryQuest, Dialog, Alchemy, Popup,
     Storybook)

// Holds that state. The ScreenStack sets it to the state of the window on top; everyone else only reads it.
class StateManager {
public:
	static StateManager& instance();

	StateEnum getState() const { return m_currentState; }
	void setState(StateEnum state);
	Event<StateEnum> OnStateChanged;

private:
	StateEnum m_currentState = StateEnum::Mainhall;
};
