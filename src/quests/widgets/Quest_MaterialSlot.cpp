/*
 * Fills a tile with a material's picture and cost; whether the player can pay is checked once, at
 * init.
 */
#include "quests/widgets/Quest_MaterialSlot.h"

#include "frame/display/SpriteManager.h"
#include "quests/party/QuestPlan.h"

LISTED(Quest_MaterialSlot)

void Quest_MaterialSlot::init(const QuestMaterial& material) {
	m_isRed = !QuestPlan::canPay(material);
	m_img->setSprite(SpriteManager::instance().getReward(material.m_material));
	m_text->setText(joined(material.cost));
	m_text->setColor(m_isRed ? m_redCol : m_startCol);
}
