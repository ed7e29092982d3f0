/*
 * Redeems a hero through the same redeemer as a purchase, with a box item for the show and the
 * hero contract, and then saves.
 */
#include "shop/gifts/HeroGift.h"

#include "core/Player.h"
#include "core/rewards/TheRedeemer.h"
#include "heroes/CatTypeDatabase.h"
#include "heroes/IceboxLimit.h"
#include "heroes/definitions/CatType.h"
#include "shop/ShopDatabase.h"

namespace {
// The box of the best is only for rare and mythic heroes.
const char* boxFor(const std::string& typeId) {
	const Ref<CatType> type = CatTypeDatabase::instance().getCatType(typeId);
	// A type that isn't found gets the hero box too, as only a known common one gets the other.
	return type && type->grade == CatSettings::Grade::Common ? "CatBoxNovice" : "CatBoxHero";
}
} // namespace

void HeroGift::give(const std::string& typeId, const std::string& box) {
	const Ref<ShopItem> shownBox = ShopDatabase::GetItemByID(box.empty() ? boxFor(typeId) : box);
	TheRedeemer::RedeemContractWithID(typeId, shownBox, ShopDatabase::getContract("hero"));
	Player::Save(false);
}

void HeroGift::giveWithBed(const std::string& typeId, const std::string& box) {
	// Has to come before the hero arrives.
	IceboxLimit().makeRoomForGift();
	give(typeId, box);
}
