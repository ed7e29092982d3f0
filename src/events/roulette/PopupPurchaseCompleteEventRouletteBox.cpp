#include "events/roulette/PopupPurchaseCompleteEventRouletteBox.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "shop/ShopDatabase.h"
#include "shop/outfits/GuildLeaderOutfitBoxDisplayCase.h"
#include "shop/previews/HeroCatOutfitDisplayCase.h"

LISTED(PopupPurchaseCompleteEventRouletteBox)

void PopupPurchaseCompleteEventRouletteBox::claimAndShow() {
	const std::optional<RoulettePrize::Claimed> claimed = RoulettePrize::claim();
	if (claimed && !claimed->prize->isHero()) lazy<PopupPurchaseCompleteEventRouletteBox>().another()->Show(*claimed);
}

void PopupPurchaseCompleteEventRouletteBox::Show(const RoulettePrize::Claimed& claimed) {
	Window::Show();
	m_claimed = claimed;
	start(openOnLanding()); // the marker has shown what is in it
	if (!claimed.prize->unlockId().empty()) return m_rewardImg->object()->setActive(false);
	for (const Reward& reward : claimed.prize->rewards) put(icon(reward), reward.amount);
}

void PopupPurchaseCompleteEventRouletteBox::open() {
	if (!m_claimed.prize->unlockId().empty()) start(tryOn());
}

Task PopupPurchaseCompleteEventRouletteBox::tryOn() {
	co_await until([this] { return m_rewardImg->object()->parent()->shown(); });
	m_claimed.prize->isOutfit ? showPart() : showLook();
}

void PopupPurchaseCompleteEventRouletteBox::showPart() {
	const CustomizePart kind = m_claimed.prize->partType;
	const auto& catalogue = PlayerCatSpriteDatabase::instance();
	if (const auto* part = catalogue.GetPlayerCatPartFromUnlockableId(m_claimed.prize->partUnlockId, kind))
		m_playerPartDisplayCase->show(*part, kind);
	if (m_claimed.duplicateReward) m_playerPartDisplayCase->SetDuplicateReward(*m_claimed.duplicateReward);
}

void PopupPurchaseCompleteEventRouletteBox::showLook() {
	m_heroOutfitDisplayCase->Show(ShopDatabase::GetItemByID(m_claimed.prize->unlockId())->catID);
	if (const std::optional<Reward>& instead = m_claimed.duplicateReward)
		m_heroOutfitDisplayCase->SetDuplicateReward(icon(*instead), static_cast<int>(instead->amount));
}
