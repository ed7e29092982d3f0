#include "quests/results/BonusRollPopup.h"

LISTED(BonusRollPopup)

void BonusRollPopup::Show(int gold, Action<> giveBonus) {
	offer(std::move(giveBonus));
	m_goldAmount->setText(joined(gold, " x3"));
}
