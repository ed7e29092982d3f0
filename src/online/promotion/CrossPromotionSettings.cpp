/*
 * Joins a promotion's fixed settings to the player's record and to the current pass, all by the
 * same id.
 */
#include "online/promotion/CrossPromotionSettings.h"

#include "core/Player.h"
#include "events/pass/SpecialMissionSettings.h"

LISTED(CrossPromotionSettings)

CrossPromotionData& CrossPromotionInfo::record() const { return Player::instance().crossPromotion.Get(id); }

bool CrossPromotionInfo::isPartOfPass() const {
	const auto* group = SpecialMissionSettings::instance().currentGroup();
	return group && group->groupName == id;
}

const CrossPromotionInfo* CrossPromotionSettings::getInfo(const std::string& id) {
	const auto& infos = Assets::settings<CrossPromotionSettings>().crossPromotionInfos;
	const auto found = std::ranges::find(infos, id, &CrossPromotionInfo::id);
	// The end is tested first, so url is read only from a real entry. The pointer leads into the
	// settings' own vector and holds only while that isn't changed.
	return found == infos.end() || found->url.empty() ? nullptr : &*found;
}
