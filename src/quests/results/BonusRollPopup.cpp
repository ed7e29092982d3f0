#include "quests/results/BonusRollPopup.h"

LISTED(BonusRollPopup)

void BonusRollPopup::Show(int goldAmount, Action<> giveBonus) {
	offer(std::move(giveBonus));
	m_goldAmount->setText(joined(goldAmount / 2, " x3"));
}
