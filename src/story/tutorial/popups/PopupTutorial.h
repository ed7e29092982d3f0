#pragma once

#include "core/rewards/Reward.h"
#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "frame/screens/Window.h"

// A few pages about one feature, and perhaps a reward for reading them. Open it by InstantiatorPopupTutorial.
class PopupTutorial : public Window {
public:
	using Window::Show;
	void Show(Action<> hideCallback);
	void Hide() override;

	void ArrowButton(bool add);
	void ClaimReward() { Hide(); }

private:
	int pageCount() const { return static_cast<int>(m_tutorialStepsParent->childCount()); }
	void UpdatePage();

	std::vector<Reward> m_rewards;
	Ref<Object> m_tutorialStepsParent; // each child is a page
	Ref<Label> m_confirmButtonText, m_indexText;
	Ref<Button> m_leftArrowButton, m_rightArrowButton, m_claimButton;
	Ref<Sound> m_clickSound;

	int m_currentIndex = 0;
	Action<> m_hideCallback;

	FIELDS(PopupTutorial, m_rewards, m_tutorialStepsParent, m_confirmButtonText, m_indexText, m_leftArrowButton,
	       m_rightArrowButton, m_claimButton, m_clickSound)
	OPERATIONS(PopupTutorial, ArrowButton, ClaimReward)
};
