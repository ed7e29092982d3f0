/*
 * Leads the player from the chest to the claim. showPopup fills the window and listens to the
 * chest: its opening plays the experience bars, and its emptying starts offerClaim, which shows
 * the offers at once and the claim button a little later. The ad of a retry changes the quest's
 * result and shows it in a new popup, while that of a bonus roll claims with extra gold. Nothing
 * is paid before claim, which hands the quest to QuestClaim and then passes on to the dialog
 * player.
 */
#include "quests/results/RewardPopup.h"

#include "core/Player.h"
#include "core/ZevUtil.h"
#include "core/texts/Filled.h"
#include "core/texts/ReadXML.h"
#include "frame/scenes/SceneLoading.h"
#include "frame/screens/ScreenStack.h"
#include "frame/sound/SoundManager.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "quests/QuestType.h"
#include "quests/results/BonusRollPopup.h"
#include "quests/results/NextStoryQuestPopup.h"
#include "quests/results/QuestClaim.h"
#include "quests/results/RetryQuestPopup.h"
#include "quests/results/RewardChest.h"
#include "quests/tasks/Quest.h"
#include "quests/widgets/QuestSmallCatCard.h"
#include "rewards/RewardHolder.h"
#include "shop/ads/AdsController.h"
#include "story/dialog/CutsceneDialog.h"
#include "story/dialog/DialogControl.h"

LISTED(RewardPopup)

namespace {
constexpr const char* GREAT_SUCCESS_QUEST_AD_ID = "GreatSuccessReward";
constexpr double untilOutcomeSound = 0.8, untilClaim = 1;
constexpr float experienceBarSeconds = 1.5f;
} // namespace

void RewardPopup::showPopup(Ref<Quest> quest) {
	if (isOpen()) return;
	Show();
	m_quest = quest;
	showOutcome();
	Slots->show<QuestSmallCatCard>(quest->catIds, [](QuestSmallCatCard& card, int id) { card.setCat(id); });
	// Both listeners must be in place before checkSuccess, because a chest without rewards starts
	// to open there by itself.
	m_rewardChest->OnOpened.add(this, &RewardPopup::setCatsWin);
	m_rewardChest->OnEmptied.add(this, &RewardPopup::ChestEmptied);
	checkSuccess();
	start(playOutcomeSound());
}

void RewardPopup::proceed() {
	if (!m_quest) return Hide(); // another game has taken the player's place
	// This also covers the pause in offerClaim, when the chest is empty and ignores the click.
	if (!m_claimButton->active()) return m_rewardChest->clickChest();
	// The two offers exclude each other, since one needs a loss and the other a win. Once either
	// was opened, m_hasOffered sends the next press to the claim.
	if (!m_hasOffered && m_retryButton->active()) return retryQuestClicked();
	if (!m_hasOffered && m_bonusRollButton->active()) return openBonusRollPopup();
	claimButton();
}

void RewardPopup::retryQuestClicked() {
	m_hasOffered = true;
	lazy<RetryQuestPopup>()->Show(*m_quest, {this, &RewardPopup::setNewQuestSuccess});
}

void RewardPopup::openBonusRollPopup() {
	m_hasOffered = true;
	lazy<BonusRollPopup>()->Show(QuestClaim::gold(*m_quest), {this, &RewardPopup::giveBonusRoll});
}

void RewardPopup::showOutcome() {
	m_winHeadline->setActive(m_quest->hasWon);
	m_failHeadline->setActive(!m_quest->hasWon);
	const QuestType& type = *m_quest->type();
	m_questTitle->setText(type.title());
	m_questLevel->setText(joined(type.level));
	m_storyQMarker->setActive(type.isStory());
	m_chance->setText(filled(ReadXML::getString(ReadXML::Game, "menu_qb_chance"), m_quest->succesRate));
	m_chance->object()->parent()->setActive(!m_quest->hasWon); // it says why
	m_place->showWhereItLed(*m_quest);
}

void RewardPopup::checkSuccess() {
	for (const Reward& reward : m_quest->getAvailableRewards())
		rewardHolder->createRewardSlot(reward, QuestClaim::share(*m_quest));
	rewardHolder->setListOrder();
	m_rewardChest->setRewardAmount(m_quest->hasWon);
}

void RewardPopup::setCatsWin() {
	const std::vector<Reward> rewards = m_quest->getAvailableRewards();
	const auto experience = std::ranges::find(rewards, RewardEnum::Experience, &Reward::Type);
	// For a lost quest with 200 experience the bars grow by 50. This only shows the gain; the
	// heroes get it with the claim.
	const float gain = experience == rewards.end() ? 0 : experience->getFullAmount() * QuestClaim::share(*m_quest);
	for (const Ref<QuestSmallCatCard>& card : Slots->rows<QuestSmallCatCard>()) {
		const CatData& hero = *Player::instance().cats.getCat(card->m_catID);
		if (m_quest->hasWon) card->playWin(); // who has lost cheers only for a new level
		card->ExperienceBarAnim(hero.ExpProgression(), hero, gain, experienceBarSeconds);
	}
	if (m_quest->hasWon) m_winParticle->play();
}

// The pause keeps the last of many quick strokes on the chest from claiming what nobody has seen.
Task RewardPopup::offerClaim() {
	const bool hasAd = AdsController::IsAvailable();
	const bool mayRoll =
	    m_quest->m_isBonusRoll && !m_quest->type()->isStory() && !Player::instance().tutManager.m_isTutorial;
	// Without an ad at hand neither offer appears, and hasRetried keeps a second loss from
	// offering another try.
	m_retryButton->setActive(hasAd && !m_quest->hasWon && !m_quest->hasRetried);
	m_bonusRollButton->setActive(hasAd && m_quest->hasWon && mayRoll);
	co_await seconds(untilClaim);
	m_claimButton->setActive(true);
	m_rewardChest->object()->findBelow<Button>()->setEnabled(false); // the keys go on from there
}

Task RewardPopup::playOutcomeSound() {
	// Read before the wait, since m_quest may be empty by the time the task goes on.
	const bool hasWon = m_quest->hasWon;
	co_await seconds(untilOutcomeSound);
	SoundManager::instance().Play(hasWon ? m_winSound : m_failSound);
	if (hasWon) co_return;
	// After a win the cards have their turn in setCatsWin, when the chest opens.
	for (const Ref<QuestSmallCatCard>& card : Slots->rows<QuestSmallCatCard>()) card->playLoss();
}

// An ad's reward may come late: when the quest is claimed already, or while another game is taking the player's place,
// over which nothing may be saved.
bool RewardPopup::isOver() const { return !m_quest || SceneLoading::instance().isLoading(); }

void RewardPopup::setNewQuestSuccess() {
	// hasRetried is asked again here, because the ad pays later than the button was shown.
	if (isOver() || m_quest->hasRetried) return;
	m_quest->changeSuccess();
	// Saving at once keeps the new result even if the game is closed before the claim.
	Player::SaveNow();
	Hide();
	lazy<RewardPopup>()->showPopup(m_quest);
}

void RewardPopup::giveBonusRoll() {
	if (isOver()) return;
	// Read before the claim, after which the quest is gone. With 100 gold the claim pays 100 and
	// 200, and the message names 300.
	const int gold = QuestClaim::gold(*m_quest);
	Log::info("Give money to player ", 2 * gold);
	claim(true);
	GlobalErrorTooltipManager::instance().announce(
	    filled(ReadXML::getString(ReadXML::Game, "menu_qb_bonusPaid"), ZevUtil::displayNumber(3 * gold)));
}

// The dialog player is asked even without a dialog: its end leads on to a promised hero, the next chapter and a new
// level.
void RewardPopup::claim(bool watchedAd) {
	if (isOver()) return;
	// These three are taken before QuestClaim::claim, because the quest can't be asked afterwards.
	const Ref<QuestType> claimed = m_quest->type();
	const bool hasWon = m_quest->hasWon;
	const Ref<CutsceneDialog> dialog = hasWon ? claimed->getCutsceneDialog("last") : Ref<CutsceneDialog>();
	QuestClaim::claim(*m_quest, watchedAd);
	Hide();

	if (dialog || (hasWon && Player::instance().tutManager.m_isTutorial)) ScreenStack::instance().closeAll();
	// The won chapter must be noted before the dialog plays, since StaticShow looks for it at the
	// end. Without a dialog nothing is noted, and StaticShow goes on to the level-up.
	if (dialog) lazy<NextStoryQuestPopup>()->addQuest(claimed);
	lazy<DialogControl>()->PlayDialog(dialog, true, false);
	// Whoever has just watched an ad for the bonus roll isn't shown another one.
	if (hasWon && !claimed->isStory() && !watchedAd) AdsController::ShowInterstitial(GREAT_SUCCESS_QUEST_AD_ID);
}
