/*
 * Shows an empty, working or ready kettle from a formula pointer and the time left. It keeps no
 * state between calls, so the bar moves on only when Show is called again with a shorter time.
 */
#include "hall/alchemy/widgets/AlchemyCraftingManager.h"

#include "core/ZevUtil.h"
#include "core/texts/ReadXML.h"
#include "engine/animate/Animator.h"
#include "frame/bars/ProgressBar.h"
#include "hall/alchemy/Formula.h"

LISTED(AlchemyCraftingManager)

void AlchemyCraftingManager::Show(const Formula* formula, TimeSpan timeLeft) {
	const bool isReady = formula && timeLeft <= TimeSpan();
	m_rewardImage->object()->setActive(formula != nullptr);
	m_speedUpButton->setActive(formula && !isReady);
	m_goToButton->setActive(isReady);
	m_barAnimator->setBool("Play", formula != nullptr);
	if (!formula) return m_bar->UpdateBar(0, ReadXML::getString(ReadXML::Game, "menu_alchemy_idle"));

	m_rewardImage->setSprite(formula->m_rewardImage);
	if (isReady) return m_bar->UpdateBar(1, ReadXML::getString(ReadXML::Game, "menu_alchemy_crafting_ready"));
	// A duration of 0 counts as 1, so nothing is divided by zero. With 45 of 60 minutes left the
	// bar stands at 0.25.
	const auto shareLeft = static_cast<float>(timeLeft.totalMinutes() / std::max(formula->m_createDuration, 1));
	m_bar->UpdateBar(clamp01(1 - shareLeft), ZevUtil::displayTimespan(timeLeft, false));
}
