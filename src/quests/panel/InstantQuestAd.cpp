/*
 * Offers to end one running quest at once in return for an ad. The update picks the card with the
 * most time left and moves the button there when the choice changes. A tap shows the ad for that
 * card's quest, and its success ends the quest and begins the pause until the next offer.
 */
#include "quests/panel/InstantQuestAd.h"

#include "core/Player.h"
#include "core/ZevrinTimeWrapper.h"
#include "quests/cards/QuestHolder.h"
#include "quests/tasks/Quest.h"
#include "shop/ads/AdsController.h"

LISTED(InstantQuestAd)

namespace {
Ref<QuestHolder> getQuestHolderWithHighestTimeLeft(const std::vector<Ref<QuestHolder>>& cards) {
	Ref<QuestHolder> longest;
	// Starting from 0 leaves out cards that wait or whose party is back, so a chosen card has a
	// quest. Of 20, 45 and 45 minutes the first 45 wins.
	float most = 0;
	for (const Ref<QuestHolder>& card : cards) {
		const float minutes = card->getQuest() ? card->getQuest()->getRealTimeLeft() : 0;
		if (minutes <= most) continue;
		most = minutes;
		longest = card;
	}
	return longest;
}

bool isInstantQuestOffered(float pauseInHours) {
	Player& player = Player::instance();
	// The ready time is set one pause ahead at most, so this is the furthest it can lie: with a
	// pause of 4 hours, at noon that is 16:00.
	const DateTime latest = ZevrinTimeWrapper::Now().addHours(pauseInHours);
	return !player.tutManager.m_isTutorial && ZevrinTimeWrapper::IsOver(player.m_InstantQuestAdReadyTime, latest) &&
	       AdsController::IsAvailable();
}
} // namespace

void InstantQuestAd::UpdateInstantQuestAdButton(const std::vector<Ref<QuestHolder>>& cards) {
	Ref<QuestHolder> card = getQuestHolderWithHighestTimeLeft(cards);
	// A boss with the most time left means no offer at all; the next longest quest doesn't step
	// in.
	if (card && (card->getQuest()->battleType == BattleType::Boss || !isInstantQuestOffered(m_pause))) card = {};
	// As long as the choice stays the same, the button is kept instead of being built anew.
	if (card == m_currentInstantQuestHolder) return;

	destroy(m_shownButton);
	m_currentInstantQuestHolder = card;
	if (!card) return;
	const Ref<Button> button = copy(m_instantQuestAdButton, card->m_adHolder);
	button->OnClick.add(this, &InstantQuestAd::ShowInstantQuestAd);
	m_shownButton = button->object();
}

void InstantQuestAd::ShowInstantQuestAd() {
	if (!m_currentInstantQuestHolder) return;
	// The quest is held from here on, because the offer may move to another card while the ad
	// runs.
	const Ref<Quest> quest = m_currentInstantQuestHolder->getQuest();
	AdsController::WatchFor("InstantQuest", {this, [this, quest] { OnInstantQuestAdSuccess(quest); }});
}

// A quest that has ended by itself during the ad doesn't use the offer up.
void InstantQuestAd::OnInstantQuestAdSuccess(Ref<Quest> quest) {
	if (!quest || quest->getRealTimeLeft() <= 0) return;
	Player& player = Player::instance();
	// Sets the start to the default date, long past, so that the update below finds the quest's
	// time used up.
	quest->startTime = DateTime();
	player.m_InstantQuestAdReadyTime = ZevrinTimeWrapper::Now().addHours(m_pause);
	player.QuestM.updateQuestTime();
	player.QuestM.scheduleNotification();
	Player::Save(false);
}
