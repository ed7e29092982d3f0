#pragma once

#include "engine/interface/PointerTarget.h"
#include "engine/scene/Object.h"

// A shade over the whole screen, with a window through which one thing is seen.
class CutOutControl : public Component {
public:
	// A thing of the interface or of the yard.
	void cutOutObject(Ref<Object> obj);
	void hideCutOut() { object()->setActive(false); }
	// A point of the screen.
	bool isInsideCutout(Vec2 pos) const;

private:
	Ref<Object> m_window; // the shade hangs on its four sides

	FIELDS(CutOutControl, m_window)
};

// Takes the taps on the shade, and does with them what the scripted step says.
class eventCatcher : public PointerTarget {
	void clicked(Vec2 point) override;
	void cutOut(Vec2 point);

	Ref<CutOutControl> m_cutout;

	FIELDS(eventCatcher, m_cutout)
};
