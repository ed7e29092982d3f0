/*
 * Fills a page of cards from one entry of the level table. m_index picks the entry:
 * SetCurrentLevel points it at the player's level, ChangeLevel moves it by one and stops at either
 * end, and Show redraws everything from it. SetCurrentLevel alone draws nothing, so a Show must
 * follow.
 */
#include "shop/vip/screens/VIP_BenefitMenu.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "events/ZevrinEventManager.h"
#include "shop/vip/VIP_Settings.h"
#include "shop/vip/screens/VIP_BenefitCard.h"
#include "shop/vip/screens/VIP_OutfitCard.h"

#include <cmath>

LISTED(VIP_BenefitMenu)

namespace {
// What a factor adds, to a tenth of a percent: 1.1 is not quite that as a float.
double percentOnTop(float factor) { return std::round((factor - 1.0) * 1000) / 10; }

std::string frameText(VIP_Rank rank) {
	// Indexed by the value of VIP_Rank, so the entries must keep the enum's order; a rank without
	// an entry makes at() throw.
	static constexpr std::array byRank{"vip_1", "vip_2", "vip_3", "vip_5", "vip_4", "vip_16"};
	return ReadXML::getString(ReadXML::Game, byRank.at(static_cast<std::size_t>(rank)));
}
} // namespace

void VIP_BenefitMenu::Show() {
	Menu::Show();
	const VIP_Level& level = VIP_Settings::instance().levels.at(m_index);
	UpdateLevelArrowButtons(level);
	showBenefits(level);
	for (const Ref<VIP_OutfitCard>& card : m_outfitCards) card->showFor(level.levelRank);
}

void VIP_BenefitMenu::SetCurrentLevel() {
	// Level 0 and level 1 both give index 0, and level 3 gives index 2.
	m_index = std::clamp(Player::instance().vipManager.level(), 1, VIP_Settings::instance().maxLevel()) - 1;
}

void VIP_BenefitMenu::ChangeLevel(bool add) {
	if (!page()->active()) return; // the keys also come while the tickets are shown
	m_index = std::clamp(m_index + (add ? 1 : -1), 0, VIP_Settings::instance().maxLevel() - 1);
	Show();
}

void VIP_BenefitMenu::UpdateLevelArrowButtons(const VIP_Level& level) {
	m_previewLevelShield->setSprite(level.levelShield);
	m_previewLevelText->setText(joined(m_index + 1));
	m_previousLevelButton->setActive(m_index > 0);
	m_nextLevelButton->setActive(m_index + 1 < VIP_Settings::instance().maxLevel());
	m_currentLevelMarker->setActive(m_index + 1 == Player::instance().vipManager.level());
}

void VIP_BenefitMenu::showBenefits(const VIP_Level& level) {
	m_chatFrameCard->SetBenefitImage(level.chatFrame);
	m_chatFrameCard->SetDescription(frameText(level.levelRank));
	m_heroLimitCard->showBonus(level.heroLimit);
	m_questHeroLimitCard->showBonus(level.questboardLimit);
	m_eventBenefitCard->showBonus(ZevrinEventManager::isAnyEventLive() ? level.eventMaterialBonus : 0);
	m_questRewardModifierCard->showBonus(percentOnTop(level.questRewardModifier), "%");
	// A modifier of 1.25 shows as +25%, while the default of 0 comes out as -100 and so hides the
	// card.
	m_repTokenModifierCard->showBonus(percentOnTop(level.repTokenModifier), "%");
	m_skipAdsCard->object()->setActive(level.skipAds);
}
