#pragma once

#include "engine/animate/Animator.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "hall/alchemy/AlchemyCraftables.h"

class BattleItemsManager;

// The button of one item: how many are left, and how long the last one still acts.
class BattleItem : public Component {
public:
	void itemClicked();

private:
	void started() override;
	void update() override;

	AlchemyCraftables m_kind = AlchemyCraftables::None;
	Ref<Button> m_button;
	Ref<Animator> m_animator;
	Ref<Label> m_amountText;
	Ref<Image> m_timeLeft;

	Ref<BattleItemsManager> m_battleItemsManager;

	FIELDS(BattleItem, m_kind, m_button, m_animator, m_amountText, m_timeLeft)
	OPERATIONS(BattleItem, itemClicked)
};
