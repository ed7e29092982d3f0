#pragma once

#include "frame/screens/Window.h"

class RewardHolder;

// An ember and a little gold, for the first steps. It is there for one look only.
class FreeEmberPopup : public Window {
public:
	void Show() override;
	void GiveEmbers();

private:
	Ref<RewardHolder> m_gift;

	FIELDS(FreeEmberPopup, m_gift)
	OPERATIONS(FreeEmberPopup, GiveEmbers)
};
