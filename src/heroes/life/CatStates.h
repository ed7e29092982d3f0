#pragma once

#include "engine/base/Geometry.h"
#include "heroes/life/StateGoTo.h"

class Animator;
class Cat;
class MainHall;

namespace FSM {
class StateMachine;

// Something that a hero does in the hall. It ends by making another state the machine's current one, or is ended so
// from outside; either way Leave undoes what Enter did.
class CatStates {
public:
	explicit CatStates(StateMachine& machine, int probability = 1) : m_probability(probability), p(machine) {}
	virtual ~CatStates() = default;

	// Before its first update.
	virtual void Enter() {}
	// In each frame; `change` in the one after its timer ran out.
	virtual void UpdateState(bool /*change*/) {}
	virtual void Leave() {}

	// Whether a hero comes to do it by itself, and how likely that is against the other things it could do.
	bool m_useState = true;
	int m_probability;

protected:
	Cat& cat() const;
	Animator& animator() const;
	const MainHall& hall() const;
	Vec2 place() const;

	StateMachine& p;
};

// Lasts for some seconds, drawn by chance.
class RestingState : public CatStates {
public:
	using CatStates::CatStates;
	void Enter() override;

	float m_minTime = 6, m_maxTime = 9;
};

class StandState : public RestingState {
public:
	explicit StandState(StateMachine& machine) : RestingState(machine, 35) {}
	void Enter() override;
	void UpdateState(bool change) override;
};

class SitState : public RestingState {
public:
	explicit SitState(StateMachine& machine) : RestingState(machine, 15) {}
	void Enter() override;
	void UpdateState(bool change) override;
};

// Kneads the ground, dozing.
class TrampState : public RestingState {
public:
	explicit TrampState(StateMachine& machine) : RestingState(machine, 25) {}
	void Enter() override;
	void UpdateState(bool change) override;
	void Leave() override;
};

// Goes somewhere in one of its gaits, then stands.
class MovingState : public CatStates {
public:
	enum class Gait { Walk, Run, Slide };
	using Destination = StateGoTo::Destination;

	MovingState(StateMachine& machine, int probability, Gait gait, Destination destination)
	    : CatStates(machine, probability), m_gait(gait), m_destination(destination) {}
	void Enter() override;
	void UpdateState(bool change) override;
	void Leave() override;

private:
	const char* gaitName() const;

	Gait m_gait;
	Destination m_destination;
};

// Begins an animation, which then plays to its end while the hero stands.
class StuntState : public CatStates {
public:
	StuntState(StateMachine& machine, int probability, const char* trigger)
	    : CatStates(machine, probability), m_trigger(trigger) {}
	void UpdateState(bool change) override;

private:
	const char* m_trigger;
};

// Dangles from the player's hand, which moves it and ends this.
class DragState : public CatStates {
public:
	using CatStates::CatStates;
	void Enter() override;
	void Leave() override;
};
} // namespace FSM
