#pragma once

#include "heroes/life/FallingState.h"
#include "heroes/life/StateGoTo.h"

namespace FSM {
// What a hero of the hall does all day: it stands or sits for a while, picks something to do by chance, does it and
// stands again. The player's hand may interrupt any of that.
class StateMachine : public Component {
public:
	// Ends the current state with its timer and its animation, whoever asks. The next one begins with its first update.
	void setState(CatStates& state);
	bool isIn(const CatStates& state) const { return m_currentState == &state; }
	bool isInTheAir() const { return isIn(m_dragState) || isIn(m_fallingState); }

	// Goes to one of those that are in use, the likelier the greater its weight. With none, the state begins anew.
	void pickAmong(std::vector<CatStates*> states);
	// A state's timer.
	Task ChangeState(float time);

	Ref<Cat> cat;
	StateGoTo m_goTo;

	StandState m_standState{*this};
	SitState m_sitState{*this};
	TrampState m_trampState{*this};
	MovingState m_wanderState{*this, 25, MovingState::Gait::Walk, StateGoTo::alongTheRow};
	MovingState m_movetolayerState{*this, 23, MovingState::Gait::Walk, StateGoTo::anySpot};
	MovingState m_buttSlideState{*this, 8, MovingState::Gait::Slide, StateGoTo::alongTheRow};
	MovingState m_crazyRunState{*this, 18, MovingState::Gait::Run, StateGoTo::farEdge};
	StuntState m_jumpState{*this, 10, "Jump"};
	StuntState m_backFlipState{*this, 10, "Backflip"};
	StuntState m_stretchState{*this, 20, "Stretch"};
	StuntState m_digState{*this, 20, "Dig"};
	StuntState m_scratchState{*this, 1, "Scratch"};
	StuntState m_leaveState{*this, 0, "Leave"};
	DragState m_dragState{*this};
	FallingState m_fallingState{*this};

protected:
	void created() override;

private:
	void started() override;
	void update() override;
	void disabled() override;

	CatStates* m_currentState = nullptr; // one of its own
	bool m_initialized = false;          // the current state has been entered
	bool changeBool = false;             // the timer has run out

	FIELDS(StateMachine)
};
} // namespace FSM
