/*
 * Puts the untripled gold before an "x3" and leaves the ad to the base class.
 */
#include "quests/results/BonusRollPopup.h"

#include "core/ZevUtil.h"

LISTED(BonusRollPopup)

void BonusRollPopup::Show(int gold, Action<> giveBonus) {
	offer(std::move(giveBonus));
	m_goldAmount->setText(joined(ZevUtil::displayNumber(gold), " x3"));
}
