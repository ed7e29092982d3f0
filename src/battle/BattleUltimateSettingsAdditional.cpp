/*
 * Looks up the asset with the ultimates' names on the first call and hands out the same one
 * afterwards.
 */
#include "battle/BattleUltimateSettingsAdditional.h"

#include "engine/assets/Assets.h"

LISTED(BattleUltimateSettingsAdditional)

const BattleUltimateSettingsAdditional& BattleUltimateSettingsAdditional::instance() {
	static const Ref<BattleUltimateSettingsAdditional> settings =
	    Assets::find<BattleUltimateSettingsAdditional>("BattleUltimateSettingsAdditional");
	return *settings;
}
