#pragma once

#include "engine/scene/Component.h"

#include <deque>

// Shows each popup tutorial once in a player's life, and one at a time. Its id is the name of its template.
class InstantiatorPopupTutorial : public Component {
public:
	// The present scene's.
	static InstantiatorPopupTutorial& instance();

	// The callback runs when the popup closes, or at once if the player has read it before.
	void Show(const std::string& popupId, Action<> hideCallback = {});

private:
	struct Request {
		std::string id;
		Action<> hideCallback;
	};
	void showNext();
	void OnPopupTutorialComplete();

	std::deque<Request> m_requests; // the first is being shown

	FIELDS(InstantiatorPopupTutorial)
};
