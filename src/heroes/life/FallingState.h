#pragma once

#include "heroes/life/CatStates.h"

namespace FSM {
// The flight of a hero that was let go: up, off the hall's sides and down to a height that is chosen at the throw.
class FallingState : public CatStates {
public:
	using CatStates::CatStates;

	// How far the hand went each way before it opened, both not below 0, and in which directions.
	void SetValue(Vec2 swipe, bool right, bool up);

	void Enter() override;
	void UpdateState(bool change) override;
	void Leave() override;

private:
	float heightAfterThrow() const;
	float heightAfterDrop() const;
	bool isOverUpperArea() const;
	void fly();
	void land();

	Vec2 m_velocity;
	float m_LandingPos = 0;
	bool m_Bounce = false; // it has hit a side and not yet got clear of it
};
} // namespace FSM
