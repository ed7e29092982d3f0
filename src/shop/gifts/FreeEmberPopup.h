#pragma once

#include "frame/screens/Window.h"

class RewardHolder;

// An ember and a little gold, for the first steps. Who takes them is led to the heroes, where they are spent.
class FreeEmberPopup : public Window {
public:
	void Show() override;
	void GiveEmbersAndGoToFortress();

private:
	Ref<RewardHolder> m_gift;

	FIELDS(FreeEmberPopup, m_gift)
	OPERATIONS(FreeEmberPopup, GiveEmbersAndGoToFortress)
};
