/*
 * Shows two fixed gifts, gives them once, and then loads the scene of the heroes with one of them
 * picked out to be shown.
 */
#include "shop/gifts/FreeEmberPopup.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/scenes/SceneMessenger.h"
#include "heroes/CatTypeDatabase.h"
#include "rewards/RewardHolder.h"

LISTED(FreeEmberPopup)

namespace {
// The ember has to stay first, since the hero is chosen by gifts.front().
const std::array gifts{Reward(1, RewardEnum::SoulBlue), Reward(100, RewardEnum::Gold)};

// A hero who rises in rank with such embers, if possible at once; -1 for none.
int heroFor(RewardEnum ember) {
	const CatCollection& cats = Player::instance().cats;
	std::vector<int> ids = ZevUtil::getUpgradeableCatList();
	// Appended after the upgradeable ones, so the search meets those first and falls back on the
	// rest. An id that is in twice does no harm.
	for (const Ref<CatData>& cat : cats.getAllCats()) ids.push_back(cat->id);
	const auto found = std::ranges::find_if(ids, [&](int id) {
		const Ref<CatType> type = CatTypeDatabase::instance().getCatType(cats.getCat(id)->catTypeID);
		return type->m_materialType == ember && type->next();
	});
	return found == ids.end() ? -1 : *found;
}
} // namespace

void FreeEmberPopup::Show() {
	Window::Show();
	for (const Reward& gift : gifts) m_gift->createRewardSlot(gift);
}

void FreeEmberPopup::GiveEmbersAndGoToFortress() {
	Player& player = Player::instance();
	// Sets the flag and reads its old value in one step, so a second tap gives nothing.
	if (std::exchange(player.hasClaimedFreeEmbers, true)) return;
	for (const Reward& gift : gifts) player.garrison.add(gift.Type, static_cast<int>(gift.amount));
	Player::Save(false);
	SceneMessenger::instance().m_heroToShow = heroFor(gifts.front().Type);
	ZevUtil::LoadScene("IceboxScene");
}
