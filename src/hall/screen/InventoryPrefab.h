#pragma once

#include "core/buffs/ActiveBuff.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "hall/alchemy/AlchemyFormula.h"

// One boost in the backpack: how many charges are left, and whether it is switched on.
class InventoryPrefab : public Component {
public:
	void itemInit(const AlchemyFormula& formula);
	void updateAmount();
	void selectThis();
	void setSelected(bool selected) { m_highlight->setActive(selected); }

	const AlchemyFormula& formula() const { return m_formula; }
	AlchemyCraftables getCraftableType() const { return m_formula.m_newCraftableType; }
	// Empty when the player has none, or it has run out.
	Ref<ActiveBuff> boost() const;
	bool isAvailable() const { return bool(boost()); }
	bool checkActivated() const { return isAvailable() && boost()->activated; }

private:
	Ref<Image> m_image;
	Ref<Label> m_amountText;
	Ref<Object> m_outline;   // while it is switched on
	Ref<Object> m_highlight; // while it is selected

	AlchemyFormula m_formula;

	FIELDS(InventoryPrefab, m_image, m_amountText, m_outline, m_highlight)
	OPERATIONS(InventoryPrefab, selectThis)
};
