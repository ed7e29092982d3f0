#pragma once

#include "frame/screens/Window.h"
#include "frame/tweens/Tween.h"

// Helps when the game doesn't start as it should.
class IssuesPopup : public Window {
public:
	void Show() override;

private:
	Ref<Tween> m_punchTween;

	FIELDS(IssuesPopup, m_punchTween)
};
