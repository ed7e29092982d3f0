#include "shop/gifts/HeroGift.h"

#include "core/Player.h"
#include "core/rewards/TheRedeemer.h"
#include "heroes/IceboxLimit.h"
#include "shop/ShopDatabase.h"

void HeroGift::give(const std::string& typeId, const std::string& box) {
	TheRedeemer::RedeemContractWithID(typeId, ShopDatabase::GetItemByID(box), ShopDatabase::getContract("hero"));
	Player::Save(false);
}

void HeroGift::giveWithBed(const std::string& typeId, const std::string& box) {
	IceboxLimit().makeRoomForGift();
	give(typeId, box);
}
