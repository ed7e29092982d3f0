/*
 * Walks the buttons in their order and brings at most one per call, after a press, a garrison
 * level or a finished tutorial. Binding to a player brings one even while another is untried.
 */
#include "hall/screen/LevelArrivals.h"

#include "core/Player.h"

#include <algorithm>

LISTED(LevelArrivals)

void LevelArrivals::started() {
	for (const Ref<LevelArrival>& button : m_buttons)
		button->OnPressed.add(this, &LevelArrivals::bringNextUnlessUntried);
	Player::bind(this, &LevelArrivals::bindToPlayer);
}

void LevelArrivals::bindToPlayer() {
	Player::instance().garrison.OnLevelUp.add(this, &LevelArrivals::bringNextUnlessUntried);
	Player::instance().tutManager.OnTutorialComplete.add(this, &LevelArrivals::bringNextUnlessUntried);
	bringNext();
}

void LevelArrivals::bringNextUnlessUntried() {
	if (std::ranges::none_of(m_buttons, [](const auto& button) { return button->isUntried(); })) bringNext();
}

void LevelArrivals::bringNext() {
	// Nothing comes while this flag is set; OnTutorialComplete asks again later.
	if (Player::instance().tutManager.m_isTutorial) return;
	const auto next =
	    std::ranges::find_if(m_buttons, [](const auto& button) { return !button->hasArrived() && button->isDue(); });
	if (next != m_buttons.end()) (*next)->arrive();
}
