/*
 * Finds ultimates by index or name and makes coloured copies of them. A wrong index or name falls
 * back to the first entry, so a fight goes on with some effect.
 */
#include "battle/heroes/BattleUltimateSettings.h"

#include "battle/heroes/BattleCatUltimate.h"
#include "engine/assets/Assets.h"
#include "services/GameAnalyticsManager.h"

LISTED(BattleUltimateSettings)

const BattleUltimateSettings& BattleUltimateSettings::instance() { return Assets::settings<BattleUltimateSettings>(); }

Ref<BattleCatUltimate> BattleUltimateSettings::GetUltimate(int ultimateID, int colorVariant,
                                                           const std::string& ownerID) const {
	const auto has = [](const auto& list, int index) { return index >= 0 && index < std::ssize(list); };
	// Either index being out of range resets both: a valid ultimate with an unknown colour also
	// becomes the first ultimate in the first colour.
	if (!has(m_ultimatePrefabs, ultimateID) || !has(colorVariants, colorVariant)) {
		const std::string failure = "GetUltimate(): Failed to get ultimate for Cat/Outfit " + ownerID + ".";
		Log::error(failure);
		GameAnalyticsManager::NewErrorEvent(GameAnalyticsManager::Severity::Critical,
		                                    "BattleSceneController " + failure);
		ultimateID = colorVariant = 0;
	}
	// Both lists need at least one entry, since at() throws on an empty one even after the
	// fallback.
	const Ref<BattleCatUltimate> ultimate = m_ultimatePrefabs.at(ultimateID).effect.another();
	ultimate->setColor(colorVariants.at(colorVariant));
	return ultimate;
}

int BattleUltimateSettings::idOf(std::string_view name) const {
	const auto found = std::ranges::find(m_ultimatePrefabs, name, &UltiVariants::UltimateName);
	return found == m_ultimatePrefabs.end() ? 0 : static_cast<int>(found - m_ultimatePrefabs.begin());
}
