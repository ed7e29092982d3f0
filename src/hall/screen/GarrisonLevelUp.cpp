/*
 * Gathers the rewards and avatar parts of the levels that wait, shows them as tiles and pays them
 * in one go. The garrison's unclaimedLevels counts what is still owed, and present must fill the
 * window's lists before a claim pays them. Putting off leaves that count alone and notes the level
 * in levelPutOff, which keeps OnLevelUp quiet until a higher level is reached.
 */
#include "hall/screen/GarrisonLevelUp.h"

#include "avatar/PlayerCatSpriteDatabase.h"
#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/rewards/AddToKind.h"
#include "core/rewards/RewardManager.h"
#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "frame/widgets/LevelupRewardImage.h"
#include "rewards/RoomQuestion.h"
#include "services/GameAnalyticsManager.h"
#include "shop/ads/AdsController.h"
#include "story/dialog/DialogControl.h"

LISTED(GarrisonLevelUp)

namespace {
constexpr const char* GUILDLEVELUP_AD_ID = "GuildLevelUp";
constexpr int lastLevelWithoutAds = 10;

struct LevelUpImage {
	Ref<Sprite> sprite;
	std::string text;
};

float cellSizeFor(std::size_t images) { return images <= 3 ? 200 : images <= 5 ? 150 : images <= 14 ? 100 : 75; }

void payLevelReward(const Reward& reward) {
	RewardManager::giveReward(reward);
	// Rewards of the tutorial are paid but not reported.
	if (Player::instance().tutManager.m_isTutorial) return;
	const std::string kind = enumText(reward.Type);
	GameAnalyticsManager::NewResourceEvent(GameAnalyticsManager::FlowType::Source, kind, reward.amount, "LevelUpReward",
	                                       "LevelUp-" + kind);
}
} // namespace

void GarrisonLevelUp::OnLevelUp() {
	const GarrsionData& garrison = Player::instance().garrison;
	// Put off at level 12, the window stays away at 12 and opens by itself at 13. ShowWaiting does
	// not look at this.
	if (garrison.Level() > garrison.levelPutOff) ShowWaiting();
}

void GarrisonLevelUp::ShowWaiting() {
	if (DialogControl::isRunning()) return; // the dialog's end asks again
	if (const int levels = Player::instance().garrison.unclaimedLevels; levels > 0)
		lazy<GarrisonLevelUp>()->present(levels);
}

void GarrisonLevelUp::DebugLevelUp() {
	int& levels = Player::instance().garrison.unclaimedLevels;
	// Raises the count to one if nothing waits; a larger count is kept.
	levels = std::max(levels, 1);
	ShowWaiting();
}

void GarrisonLevelUp::claimButtonPressed() {
	// A further press after the window has closed must not pay again.
	if (!isOpen()) return;
	Player& player = Player::instance();
	if (player.garrison.unclaimedLevels < m_levelsShown) return Hide(); // the levels were those of a replaced player
	// On a refusal nothing has been subtracted or paid yet, so the levels still wait.
	if (!m_roomQuestion->mayTake(rewardsToGive)) return;
	// Subtracted rather than set to 0: if a third level came while two were shown, one still
	// waits.
	player.garrison.unclaimedLevels -= m_levelsShown;
	for (const Reward& reward : rewardsToGive) payLevelReward(reward);
	for (const auto& [id, kind] : m_partsToUnlock) player.notifManager.setUnlockedPart(id, kind);
	// Comes after the count, the rewards and the parts have changed, so that this save holds them
	// together.
	Player::Save(false);
	SoundManager::instance().Play(m_claimSound);
	Hide();
	OnLevelUpPopupClosed();
	if (player.garrison.Level() > lastLevelWithoutAds) AdsController::ShowInterstitial(GUILDLEVELUP_AD_ID);
}

void GarrisonLevelUp::leave() {
	GarrsionData& garrison = Player::instance().garrison;
	if (garrison.hasRoomFor(rewardsToGive)) return claimButtonPressed();
	// The unclaimed levels stay in the save, and ShowWaiting can offer them again.
	garrison.levelPutOff = garrison.Level();
	Player::Save(false);
	Hide();
	GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "menu_levelup_waits"));
}

bool GarrisonLevelUp::LevelUpDetails::isFor(int reached) const {
	// With level 5 and every 10, this holds for 5, 15 and 25, but not for 10. The test for every >
	// 0 must come first, as it keeps the remainder from dividing by zero.
	return reached == level || (every > 0 && reached > level && (reached - level) % every == 0);
}

GarrisonLevelUp::LevelUpDetails GarrisonLevelUp::getDetailsForLevel(int level) const {
	// The first match wins, so an entry for a single level must stand before a repeating one that
	// also covers it.
	const auto authored = std::ranges::find_if(levelUpDetails, [=](const auto& each) { return each.isFor(level); });
	LevelUpDetails details = authored != levelUpDetails.end() ? *authored : LevelUpDetails{level};
	// An authored entry may change just the news and leave its rewards to the rule.
	if (details.rewards.empty()) details.rewards = calcRewards(level);
	return details;
}

// Level 7 gives 3500 gold and a gem; level 15 adds one of each rare material; level 20 gives 10000
// gold, a gem, the materials and a shard. From 80 on, levels such as 85 bring the shard too, while
// 83 has already returned with gold and gem.
std::vector<Reward> GarrisonLevelUp::calcRewards(int level) {
	using enum RewardEnum;
	const bool isRound = level % 10 == 0;
	std::vector<Reward> rewards{{isRound ? 10000.0f : 3500.0f, Gold}, {1, Gem}};
	if (level % 5 != 0) return rewards;
	rewards.insert(rewards.end(), {{1, RareCloth}, {1, RareMetal}, {1, RareWood}});
	if (isRound || level >= 80) rewards.emplace_back(1, OutfitBoxShard);
	return rewards;
}

void GarrisonLevelUp::present(int levels) {
	Show();
	m_levelsShown = levels;
	// As gather only adds to these lists, leftovers of an earlier opening would be paid once more.
	rewardsToGive.clear();
	m_partsToUnlock.clear();
	const int reached = Player::instance().garrison.Level();
	// Having reached 12 with three levels waiting, it gathers 10, 11 and 12, and the window names
	// 9 as the previous level.
	for (int level = reached - levels + 1; level <= reached; ++level) gather(level);

	prevLevelText->setText(joined(reached - levels));
	newLevelText->setText(joined(reached));
	m_news->setText(ReadXML::getString(getDetailsForLevel(reached).news));
	m_close->setActive(!Player::instance().garrison.hasRoomFor(rewardsToGive));
	showImages();
}

void GarrisonLevelUp::gather(int level) {
	for (const Reward& reward : getDetailsForLevel(level).rewards) addToKind(rewardsToGive, reward);
	for (int index = 0; index < static_cast<int>(CustomizePart::SIZE); ++index) {
		const auto kind = static_cast<CustomizePart>(index);
		for (const PlayerCatPart& part : PlayerCatSpriteDatabase::instance().GetAllPartsOfType(kind)) {
			// The level must match exactly, so each waiting level has to be gathered for its own
			// parts.
			if (part.unlockType == PlayerCatPart::UnlockType::LevelUp && part.levelReq == level)
				m_partsToUnlock.emplace(part.stringID, kind);
		}
	}
}

// One for each kind of reward, and one for each kind of the avatar's parts.
void GarrisonLevelUp::showImages() {
	std::vector<LevelUpImage> images;
	for (const Reward& reward : rewardsToGive) {
		images.push_back({SpriteManager::instance().getReward(reward.Type),
		                  ZevUtil::displayNumber(static_cast<int>(reward.amount))});
	}
	// Three new parts of one kind make one tile. The set also puts the tiles in the order of the
	// enum.
	std::set<CustomizePart> kinds;
	for (const auto& [id, kind] : m_partsToUnlock) kinds.insert(kind);
	for (const CustomizePart kind : kinds) {
		// The icons must reach up to the highest kind that can be unlocked, since at throws beyond
		// the end.
		images.push_back({m_playerCatIcons.at(static_cast<std::size_t>(kind)),
		                  ReadXML::getString(ReadXML::Game, "menu_levelup_newPart")});
	}

	const float cell = cellSizeFor(images.size());
	rewardHolder->find<GridLayout>()->setCell({cell, cell});
	rewardHolder->show<LevelupRewardImage>(images, [](LevelupRewardImage& tile, const LevelUpImage& image) {
		tile.m_image->setSprite(image.sprite);
		tile.m_amount->setText(image.text);
	});
}
