#pragma once

#include "engine/scene/Component.h"

// Moves the yard until a thing in it is well in sight.
class TutorialScroll : public Component {
public:
	// What isn't in the yard is in sight already.
	void moveCameraToObject(Ref<Object> obj);
	Event<> OnScrollComplete;

private:
	Task WaitForRest(Ref<Object> obj);

	FIELDS(TutorialScroll)
};
