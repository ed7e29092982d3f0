#pragma once

#include "frame/popups/HallPopup.h"

class RewardHolder;

// An ember and a little gold, for the first steps. It is there for one look only.
class FreeEmberPopup : public HallPopup {
public:
	void Show() override;
	void Hide() override;
	void GiveEmbers();

private:
	Ref<RewardHolder> m_gift;

	FIELDS(FreeEmberPopup, m_gift)
	OPERATIONS(FreeEmberPopup, GiveEmbers)
};
