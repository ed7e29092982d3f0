#pragma once

#include "engine/assets/TextId.h"
#include "engine/scene/Component.h"

// Marks a place that the tutorial's pointer shows whatever the mission is.
class TutorialSignpost : public Component {
public:
	// The way to a mission that waits to be claimed; the way on through a window; the way out of a screen.
	CLASS_ENUM(Kind, Claim, Onward, Out)

	// The one of that kind that the player can press now, or none.
	static Ref<TutorialSignpost> inReach(Kind kind);

	TextId m_hint;                     // may be unset
	std::vector<Ref<Object>> m_spares; // what the pointer leaves to be seen, besides the place itself

private:
	void enabled() override;

	Kind m_kind = Kind::Onward;

	FIELDS(TutorialSignpost, m_kind, m_hint, m_spares)
};
