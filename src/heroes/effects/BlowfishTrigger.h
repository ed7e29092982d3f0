#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Control.h"

// A pet fish that blows itself up when it is tapped three times within three seconds.
class BlowfishTrigger : public Control {
public:
	void clicked(Vec2) override { submit(); }
	void submit() override;

private:
	Ref<Animator> animator;
	int clicks = 0;
	double m_countEndsAt = 0;

	FIELDS(BlowfishTrigger, animator)
};
