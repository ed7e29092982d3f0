/*
 * Runs the tutorial's missions while the game is played. renew makes the manager for a player who
 * is still being taught, and PlayerLoadedCallback ties it to the saved missions, the guides and
 * the timer. addMissionsInternal fills the free slots, and provideForMissions then keeps each open
 * mission achievable at every tick. Claim dialogs run as coroutines of their own, so they can
 * outlast the manager, which goes when the tutorial ends.
 */
#include "story/tutorial/TutorialMissionManagerIngame.h"

#include "core/ExternalTimer.h"
#include "core/Player.h"
#include "core/rewards/TheRedeemer.h"
#include "core/scenes/CoroutineManager.h"
#include "engine/scene/Scenes.h"
#include "frame/scenes/SceneLoading.h"
#include "frame/screens/ScreenStack.h"
#include "hall/alchemy/Kettle.h"
#include "services/AnalyticsManager.h"
#include "services/GameAnalyticsManager.h"
#include "shop/ShopItem.h"
#include "story/dialog/DialogControl.h"
#include "story/tutorial/TutorialMissionSettings.h"
#include "story/tutorial/guides/TutorialMissionGuide.h"

LISTED(TutorialMissionManagerIngame)

namespace {
using Tutor = TutorialMissionManagerIngame;

// False while any screen lies over the base one, during loading and outside the scene "Game".
bool isHallInView() {
	const ScreenStack& screens = ScreenStack::instance();
	return screens.top() && screens.isBaseOnTop() && Scenes::activeName() == "Game" &&
	       !SceneLoading::instance().isLoading();
}

// A hero who came with the claim has the screen first.
Task playWhenAlone(Ref<CutsceneDialog> dialog, Action<> then) {
	// The frame's wait gives a screen that the claim opens the chance to get onto the stack before
	// the hall is looked at.
	co_await nextFrame();
	co_await until(&isHallInView);
	co_await Tutor::playInTurn(dialog, true, then);
	// Noted only after the dialog's end. If the game is closed earlier, cutShort finds the note
	// missing and the dialog plays again at the next start.
	Player::instance().tutManager.AddCompletedPopupTutorial(dialog->name());
	Player::Save(false);
}

// The mission that was claimed last, if the game was closed before its dialog had ended.
const TutorialMission* cutShort(const TutorialManager& tutorial) {
	// The last in the order of the settings, not by time. This holds only while the tutorial runs,
	// since afterwards every mission counts as completed.
	const TutorialMission* last = nullptr;
	for (const TutorialMission& mission : TutorialMissionSettings::instance().tutorialMissions) {
		if (tutorial.m_missionManager.hasCompletedMission(mission.m_id)) last = &mission;
	}
	const bool isTold = !last || !last->dialog || tutorial.HasCompletedPopupTutorial(last->dialog->name());
	return isTold ? nullptr : last;
}

bool isOnBoard(const std::string& questId) {
	return bool(Player::instance().QuestM.getQuestBoardInfo()->getQuestSlotWithTypeID(questId));
}

void keepOnBoard(const std::string& questId) {
	if (!questId.empty() && !isOnBoard(questId)) Player::instance().QuestM.createQuestWithID(questId);
}

// The mission before was about the same quest, and the player has ended that before claiming its reward.
bool isEndedAlready(const TutorialMission& mission) {
	// If missions 4 and 5 name the same quest and the player ends it before claiming 4, mission 5
	// finds it gone from the board and counts as done. A quest that the former mission didn't name
	// is merely missing, and keepOnBoard brings it.
	const TutorialMission* former = TutorialMissionSettings::instance().getMission(mission.m_id - 1);
	const bool isSequel = former && !mission.m_questID.empty() && former->m_questID == mission.m_questID;
	return isSequel && !isOnBoard(mission.m_questID);
}

void topUp(const std::vector<Reward>& allowance) {
	GarrsionData& garrison = Player::instance().garrison;
	for (const Reward& need : allowance) {
		const int amount = static_cast<int>(need.amount);
		// Only ever raises: with a need of 50, a stock of 30 becomes 50 and a stock of 80 stays.
		if (garrison.amount(need.Type) < amount) garrison.setAmount(need.Type, amount);
	}
}

// A support code may have marked the upgrade as bought. Then nobody can buy it, so it comes by itself.
void carryOutPurchase(const std::string& itemId) {
	if (itemId.empty()) return;
	// An id that isn't empty must name an existing ShopItem.
	const Ref<ShopItem> item = Assets::find<ShopItem>(itemId);
	if (item->isBought()) TheRedeemer::RedeemUpgrade(item->upgradeType, item->upgradeLevel);
}
} // namespace

Ref<Tutor> TutorialMissionManagerIngame::tutorialInstance() { return _tutorialInstance.as<Tutor>(); }

void TutorialMissionManagerIngame::renew() {
	// The former manager goes first, because DestroyManager empties _tutorialInstance and would
	// otherwise wipe out the entry of the new one. It goes even if the tutorial is over and no new
	// one follows.
	if (const Ref<Tutor> former = tutorialInstance()) former->DestroyManager();
	if (!Player::instance().tutManager.m_isTutorial) return;
	Object::make("TutorialMissionManagerIngame", World::persistent())->add<Tutor>()->PlayerLoadedCallback();
}

void TutorialMissionManagerIngame::PlayerLoadedCallback() {
	TutorialManager& tutorial = Player::instance().tutManager;
	manager = &tutorial.m_missionManager;
	// A save may hold missions that the settings no longer define. They are dropped before init,
	// since later steps use the definition of each current mission.
	std::erase_if(manager->m_currentMissions, [this](const auto& mission) { return !getMissionBase(mission->m_id); });
	init();
	tutorial.OnTutorialComplete.add(this, &Tutor::DestroyManager);
	TutorialMissionGuide::OnGuideTriggered.add(this, &Tutor::TriggerListener);
	ExternalTimer::OnTimerTick.add(this, &Tutor::provideForMissions);
	// Comes last, when the manager is ready for a guide that the dialog's end may move on.
	if (const TutorialMission* mission = cutShort(tutorial)) playClaimDialog(*mission);
}

// The object goes at the end of the frame; until then it must count nothing.
void TutorialMissionManagerIngame::DestroyManager() {
	removeStaticListeners();
	removeGameSceneListeners();
	ExternalTimer::OnTimerTick.remove(this, &Tutor::provideForMissions);
	// From here on tutorialInstance is empty, so holdsBack stops holding items back and the banner
	// hides, though the object still exists.
	_tutorialInstance = {};
	destroy(object());
}

void TutorialMissionManagerIngame::addMissionsInternal() {
	const TutorialMissionSettings& settings = TutorialMissionSettings::instance();
	if (std::ssize(getCurrentMissions()) < slotCount)
		Log::debug("TutorialMissionManagerIngame.cs addMissions() create new missions");
	// Ends when the slots are full or the settings have no next mission to offer.
	while (std::ssize(getCurrentMissions()) < slotCount) {
		const TutorialMission* next = settings.getNextMission();
		if (!next) break;
		// Before createMission, whose save then includes the first hero.
		if (next->m_id == 0) startTutorial();
		manager->createMission(next->m_id);
		initMissionValues(*next);
		// Must be asked before provideForMissions below, which would put the missing quest back on
		// the board and hide that it had been ended.
		if (isEndedAlready(*next))
			manager->updateMission(next->m_id, next->m_amount, {this, &Tutor::MissionCompleteCallback});
		if (next->m_stopStartedQuestTimer) Player::instance().QuestM.m_stopStartedQuests = true;
	}
	provideForMissions();
	onMissionsAdded();
}

void TutorialMissionManagerIngame::startTutorial() {
	CatCollection& roster = Player::instance().cats;
	if (!roster.isCatCollected("lyra_common")) roster.GenerateNewCat("lyra_common");
}

// A mission whose goal is reached but whose reward isn't claimed is current yet not open, so
// nothing more is provided for it.
std::vector<const TutorialMission*> TutorialMissionManagerIngame::openMissions() const {
	std::vector<const TutorialMission*> open;
	for (const auto& mission : getCurrentMissions()) {
		if (!manager->isMissionComplete(mission->m_id))
			open.push_back(TutorialMissionSettings::instance().getMission(mission->m_id));
	}
	return open;
}

// Again and again, since the player may spend what they were given, or end a quest without learning its lesson.
void TutorialMissionManagerIngame::provideForMissions() {
	for (const TutorialMission* mission : openMissions()) {
		keepOnBoard(mission->m_questID);
		// Only the top-up pauses while there is a formula; the quest and the purchase are seen to
		// regardless.
		if (!Kettle::formula()) topUp(mission->m_allowance);
		carryOutPurchase(mission->m_shopItem);
	}
}

// With one open mission about item A, A may be bought and every other item is held back. If no
// open mission names an item, all are held back; without a tutor, none is.
bool TutorialMissionManagerIngame::holdsBack(const ShopItem& item) {
	const Ref<Tutor> tutor = tutorialInstance();
	return tutor && std::ranges::count(tutor->openMissions(), item.id(), &TutorialMission::m_shopItem) == 0;
}

const char* TutorialMissionManagerIngame::firstScene() {
	const Player& player = Player::instance();
	// Gear that differs from that of a freshly made PlayerCatManager shows that the first editor
	// was used. Otherwise mission 0 decides, which also counts as completed once the tutorial is
	// over.
	const bool isDressed = player.m_playerCatManager.m_playerCatOutfitGear != PlayerCatManager().m_playerCatOutfitGear;
	const bool hasBegun = isDressed || player.tutManager.m_missionManager.hasCompletedMission(0);
	return hasBegun ? "Game" : "CreateCatTutorialScene";
}

void TutorialMissionManagerIngame::TriggerListener(int missionID) {
	// A guide completes only missions of the type Trigger; for the id of any other, nothing
	// happens here.
	for (const MissionBase& mission : manager->getMissionResourcesWithType(MissionType::Trigger)) {
		if (mission.m_id == missionID) manager->updateMission(missionID, 1, {this, &Tutor::MissionCompleteCallback});
	}
}

void TutorialMissionManagerIngame::guideTriggered(int missionId, int indexPressed) {
	// Holds the step that comes next: pressing step 0 stores 1, and listeners of onGuideTriggered
	// get that same number.
	m_guideIndices[missionId] = indexPressed + 1;
	const auto& steps = TutorialMissionSettings::instance().getMission(missionId)->missionResource->guideStrings;
	// An index without a text, such as 2 where there are two strings, is logged with an empty
	// description.
	const std::string step = indexPressed >= 0 && indexPressed < std::ssize(steps) ? steps[indexPressed] : "";
	AnalyticsManager::LogFirebaseEvent("tutorial_mission_guide",
	                                   {{"id", missionId}, {"index", indexPressed}, {"desc", step}});
	GameAnalyticsManager::NewDesignEvent(joined("TutorialMissionGuide:", missionId, ":", indexPressed));
	onGuideTriggered(missionId, indexPressed + 1);
}

Task TutorialMissionManagerIngame::playInTurn(Ref<CutsceneDialog> dialog, bool fade, Action<> then) {
	while (DialogControl::isRunning()) co_await nextFrame();
	// The wait before this line lets another dialog finish, and the one after it lasts until this
	// dialog has ended, so the follow-up never runs early.
	lazy<DialogControl>()->PlayDialog(dialog, fade, false);
	while (DialogControl::isRunning()) co_await nextFrame();
	then();
}

void TutorialMissionManagerIngame::playClaimDialog(const TutorialMission& mission) {
	Action<> then;
	// Looked up now, not at the dialog's end: after the last mission's claim there is no instance
	// left to find.
	const Ref<Tutor> tutor = tutorialInstance();
	if (tutor && mission.triggerGuideOnClaimActionCompleted) {
		const int guided = mission.missionToTrigger->getMissionBase().m_id;
		then = {tutor.get(), [tutor, guided] { tutor->guideTriggered(guided, 0); }};
	}
	// Started on the CoroutineManager instead of the tutor, because the claim of the last mission
	// destroys the tutor before its dialog has played.
	CoroutineManager::instance().start(playWhenAlone(mission.dialog, then));
}
