#pragma once

#include "engine/interface/Control.h"

class Cat;
class CheckTouch;

// Where a hero of the hall is touched. A tap pokes it; a drag or a long press picks it up. With the focus on it, Enter
// pokes it, the space bar picks it up and lets it go, and the arrow keys carry it meanwhile.
class CatGrip : public Control {
public:
	bool takesDrags() const override { return true; }
	void pressed(Vec2 point) override;
	void released(Vec2 point) override;
	void clicked(Vec2) override { submit(); }
	void dragBegan(Vec2) override { pickUp(); }

	void submit() override;
	bool take(const Input::Stroke& stroke) override;
	void focusLost() override;

private:
	Ref<Cat> cat() const;
	Ref<CheckTouch> touch() const;
	Task pickUpSoon();
	void pickUp();
	bool steer(Key key);

	FIELDS(CatGrip)
};
