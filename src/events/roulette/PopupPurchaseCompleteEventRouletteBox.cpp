/*
 * Claims the waiting roulette prize and presents it in a gift box. The prize is granted before the
 * box opens, so what follows is display, except for a hero: it is held in m_claimed and handed on
 * when the box closes.
 */
#include "events/roulette/PopupPurchaseCompleteEventRouletteBox.h"

#include "core/rewards/TheRedeemer.h"
#include "shop/ShopDatabase.h"
#include "shop/outfits/GuildLeaderOutfitBoxDisplayCase.h"
#include "shop/previews/HeroCatOutfitDisplayCase.h"

LISTED(PopupPurchaseCompleteEventRouletteBox)

void PopupPurchaseCompleteEventRouletteBox::claimAndShow() {
	const std::optional<RoulettePrize::Claimed> claimed = RoulettePrize::claim();
	if (claimed) lazy<PopupPurchaseCompleteEventRouletteBox>().another()->Show(*claimed);
}

void PopupPurchaseCompleteEventRouletteBox::Show(const RoulettePrize::Claimed& claimed) {
	m_claimed = claimed;
	const EventRouletteSettings::BundleReward& prize = *claimed.prize;
	// A part of the avatar is shown by its type's icon, as its list of rewards may be empty.
	if (prize.isOutfit) return put(iconOf(prize.partType));
	// Heroes and looks are single things, so their amount is passed as 0; other rewards pass their
	// real amount.
	const bool isCounted = !prize.isHero() && prize.unlockId().empty();
	for (const Reward& reward : prize.rewards) put(icon(reward), isCounted ? reward.amount : 0);
}

bool PopupPurchaseCompleteEventRouletteBox::tryOn() {
	const EventRouletteSettings::BundleReward& prize = *m_claimed.prize;
	const std::optional<Reward>& instead = m_claimed.duplicateReward;
	// Heroes and plain rewards normally have no unlock id, so what goes on from here is a part or
	// a look.
	if (prize.unlockId().empty()) return false;
	if (prize.isOutfit) {
		m_playerPartDisplayCase->show(prize.partUnlockId, prize.partType, instead);
		return true;
	}
	m_heroOutfitDisplayCase->Show(ShopDatabase::GetItemByID(prize.unlockId())->catID);
	// The duplicate reward was already given by the claim; here it is just shown.
	if (instead) m_heroOutfitDisplayCase->SetDuplicateReward(icon(*instead), static_cast<int>(instead->amount));
	return true;
}

void PopupPurchaseCompleteEventRouletteBox::Close() {
	Log::info("Roulette reward NULLED");
	if (m_claimed.hero) TheRedeemer::OnContractRedeem(ShopDatabase::GetItemByID("CatBoxHero"), m_claimed.hero);
	vanish();
}
