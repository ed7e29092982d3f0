#pragma once

#include "frame/tweens/Tween.h"

// Helps when the game doesn't start as it should.
class IssuesPopup : public Component {
public:
	void Show();
	void Hide();

private:
	Ref<Tween> m_punchTween;

	FIELDS(IssuesPopup, m_punchTween)
	OPERATIONS(IssuesPopup, Show, Hide)
};
