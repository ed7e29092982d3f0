#pragma once

#include "engine/animate/Animator.h"

// Keeps a hero or the avatar in one pose, played over and over or held at one moment of it. A pose is "Walk",
// "CrazyRun", or the name of a state of the heroes' animators, such as "Idle", "Scratch" or "Backflip".
class ShowroomCatController : public Component {
public:
	// The figure only poses from now on: its animations call nobody.
	void drive(Ref<Animator> animator);
	void ChangePose(const std::string& pose);
	// Plays a pose from its start, also the present one and also when it was held.
	void restartIn(const std::string& pose);

	bool m_isPlayingAnimator() const { return m_currentAnimator->speed() > 0; }
	// Holds the pose at a part of its length, from 0 to 1.
	void SetAnimationTime(float time);
	// Whether it plays afterwards.
	bool ToggleAnimatorPlayback();
	float NormalizedAnimatorTime() const { return m_currentAnimator->progress(); }

	Ref<ShowroomCatController> m_kittenController; // follows in all of this

private:
	void update() override;
	std::string state() const;
	void takePose();

	Ref<Animator> m_currentAnimator;
	std::string m_currentPose = "Idle";

	FIELDS(ShowroomCatController, m_currentAnimator, m_currentPose, m_kittenController)
};
