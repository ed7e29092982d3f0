#pragma once

#include "engine/animate/Animator.h"

class Cat;
class CheckTouch;

// A small bubble that follows a hero with loot in its pockets, and moves on to another one when they are empty. Now
// and then it makes way for one of that hero's lines. During the lessons it would be taken for a station's, so it
// waits.
class ClickFollowCat : public Component {
public:
	void dialogNotif();

private:
	void lateUpdate() override;
	bool isWorthFollowing(Ref<Cat> cat) const;
	Ref<Cat> drawCat() const;

	Ref<CheckTouch> m_touch; // knows whose pockets are full
	Ref<Animator> m_bubbleAnim;
	bool isActive = false; // keeps its hero from speaking
	int delay = 30;        // frames between two looks for a hero

	Ref<Cat> m_cat;
	int ticker = 0;

	FIELDS(ClickFollowCat, m_touch, m_bubbleAnim, isActive, delay)
};
