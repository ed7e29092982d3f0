#pragma once

#include "engine/scene/Persistent.h"
#include "frame/tooltips/ErrorTooltip.h"

#include <deque>

// Shows messages over whatever the player looks at, in every scene.
class GlobalErrorTooltipManager : public Persistent<GlobalErrorTooltipManager> {
public:
	// Answers the player at once. The text as the player reads it, and for how many frames.
	void showTooltip(const std::string& str, float time = ErrorTooltip::s_usualLife);
	void hideTooltip();
	// Tells the player what they haven't asked for, once. It waits until no other message shows, and an answer that
	// comes meanwhile only puts it off.
	void announce(const std::string& str, float time = ErrorTooltip::s_usualLife);

private:
	struct Announcement {
		std::string text;
		float framesLeft = 0;
	};

	void created() override;
	void update() override;
	bool isAnnouncing() const;

	Ref<ErrorTooltip> m_errorTooltip;
	std::deque<Announcement> m_announcements; // the first one until it has been read

	FIELDS(GlobalErrorTooltipManager, m_errorTooltip)
	OPERATIONS(GlobalErrorTooltipManager, hideTooltip)
};
