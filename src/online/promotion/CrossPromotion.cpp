/*
 * Looks up a promotion's record by id; the std::map keeps returned references valid when other
 * records are added.
 */
#include "online/promotion/CrossPromotion.h"

#include "core/Player.h"

CrossPromotionData& CrossPromotion::Get(const std::string& id) {
	const auto [entry, isNew] = data.try_emplace(id);
	if (isNew) Player::Save(false);
	return entry->second;
}
