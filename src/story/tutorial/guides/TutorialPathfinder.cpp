/*
 * Chooses anew in each frame the one thing to point at, and has the overlay's arrow show it.
 * lateUpdate asks think, which tries an onward signpost, then a claim or, with none due, the open
 * missions, and at last the way out. show compares the result with the advice of the frame before,
 * and this decides when the camera moves and how long a way out is held back. While a dialog runs,
 * a scene loads or there is no tutorial, the advice is empty and the arrow hidden.
 */
#include "story/tutorial/guides/TutorialPathfinder.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "engine/interface/Focus.h"
#include "frame/scenes/SceneLoading.h"
#include "frame/screens/ScreenStack.h"
#include "frame/widgets/SecondTap.h"
#include "story/dialog/DialogControl.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"
#include "story/tutorial/guides/SparedBySign.h"
#include "story/tutorial/guides/TutorialMissionGuideButton.h"
#include "story/tutorial/guides/TutorialSignpost.h"
#include "story/tutorial/overlay/ArrowControl.h"
#include "story/tutorial/overlay/ObjectHolder.h"
#include "story/tutorial/overlay/TutorialScroll.h"

LISTED(SparedBySign)
LISTED(TutorialPathfinder)

namespace {
constexpr double patience = 5; // seconds without anything to point at

// Whether a question, such as "Tap again to confirm", already says what to press.
bool isAsked(const Ref<Object>& target) {
	// The question may stand anywhere in the target's window, so one armed SecondTap there is
	// enough; a target outside a window is never held back by it.
	const Ref<Window> window = target->findAbove<Window>();
	return window && std::ranges::any_of(window->object()->findAllBelow<SecondTap>(), &SecondTap::isArmed);
}

TutorialPathfinder::Advice adviceOf(TutorialSignpost::Kind kind) {
	const Ref<TutorialSignpost> signpost = TutorialSignpost::inReach(kind);
	return signpost ? TutorialPathfinder::Advice{signpost->object(), signpost->m_hint, signpost->m_spares}
	                : TutorialPathfinder::Advice{};
}
} // namespace

void TutorialPathfinder::lateUpdate() {
	const bool isTaught = bool(TutorialMissionManagerIngame::tutorialInstance());
	const bool isBusy = !isTaught || DialogControl::isRunning() || SceneLoading::instance().isLoading();
	// Kept over the frames, since the arrow comes back only after the talk has ended; show clears
	// it.
	m_hasTalked |= isTaught && DialogControl::isRunning();
	const Advice advice = isBusy ? Advice{} : think();
	// Advice that merely waits, without a target, doesn't renew the time. If there was last a
	// target at 10.0, escapeKey takes over just after 15.0, and stays until think finds a target
	// again or the game is busy.
	if (isBusy || advice.target) m_lastAdvised = Time::now();
	show(Time::now() - m_lastAdvised > patience ? escapeKey() : advice);
}

// For a window that has no button to close it, and doesn't go by itself.
TutorialPathfinder::Advice TutorialPathfinder::escapeKey() {
	const Ref<Window> top = ScreenStack::instance().top();
	return top && top->hasBack()
	           ? Advice{.target = top->object(), .hint = {"Game", "guide_escape"}, .isForWaiting = true}
	           : Advice{};
}

TutorialPathfinder::Advice TutorialPathfinder::think() {
	if (const Advice onward = adviceOf(TutorialSignpost::Kind::Onward); onward.target) return onward;
	// lateUpdate calls this only while a tutorial instance exists, so it may be dereferenced.
	const TutorialMissionManagerIngame& tutor = *TutorialMissionManagerIngame::tutorialInstance();
	const std::vector<const TutorialMission*> open = tutor.openMissions();
	// Fewer open than current missions means that one waits for its claim, which goes before the
	// open ones.
	if (open.size() < tutor.getCurrentMissions().size()) {
		constexpr int second = 1; // who has claimed it needs no more words
		Advice claim = adviceOf(TutorialSignpost::Kind::Claim);
		if (Player::instance().tutManager.m_missionManager.hasCompletedMission(second)) claim.hint = {};
		return claim.target ? claim : wayOut();
	}
	for (const TutorialMission* mission : open) {
		// A step that waits without a target ends the search too, or the arrow would lead to
		// another mission or out while the game acts.
		if (const Advice step = followMission(*mission); step.target || step.isForWaiting) return step;
	}
	return wayOut();
}

// What the game does by itself comes first; of the buttons, the one nearest to the goal.
TutorialPathfinder::Advice TutorialPathfinder::followMission(const TutorialMission& mission) {
	Ref<TutorialMissionGuide> acting;
	Ref<TutorialMissionGuideButton> furthest;
	for (const Ref<TutorialMissionGuide>& guide : TutorialMissionGuide::listening()) {
		// Missions are told apart by address, so the guides and openMissions must refer to the
		// same objects.
		if (&guide->mission() != &mission || !guide->isInReach()) continue;
		if (const auto button = guide.as<TutorialMissionGuideButton>()) {
			// With buttons 2 and 5 in reach, 5 is taken. Of other guides at 3 and 4, 3 is the
			// acting one, and it outranks both buttons.
			if (!furthest || button->index() > furthest->index()) furthest = button;
		} else if (!acting || guide->index() < acting->index()) {
			acting = guide;
		}
	}
	if (!acting && !furthest) return {};
	TutorialMissionManagerIngame::tutorialInstance()->resumeGuideAt(mission.m_id,
	                                                                acting ? acting->index() : furthest->index());
	if (acting) return {.isForWaiting = true};
	return {furthest->object(), furthest->hint(), furthest->spares(), furthest->isForWaiting()};
}

// A window needs no signpost for its close button.
TutorialPathfinder::Advice TutorialPathfinder::wayOut() {
	if (Advice out = adviceOf(TutorialSignpost::Kind::Out); out.target) {
		out.isWayOut = true;
		return out;
	}
	const Ref<Window> top = ScreenStack::instance().top();
	if (!top) return {};
	for (const Ref<Button>& button : top->object()->findAllBelow<Button>()) {
		if (button->isLive() && button->object()->name() == "Close")
			return {.target = button->object(), .isWayOut = true};
	}
	return {};
}

void TutorialPathfinder::show(Advice advice) {
	constexpr double delayOfWayOut = 1.2;
	const Ref<Window> window = advice.target ? advice.target->findAbove<Window>() : Ref<Window>();
	if (window) {
		for (const Ref<SparedBySign>& kept : window->object()->findAllBelow<SparedBySign>())
			advice.spared.push_back(kept->object());
	}
	const Advice before = std::exchange(m_advice, advice);
	const bool isNew = advice.target != before.target;
	// Only another target restarts the delay: a way out first seen at 20.0 stays unmarked until
	// 21.2.
	if (isNew) m_changed = Time::now();
	const bool isEarly = advice.isWayOut && Time::now() - m_changed < delayOfWayOut;
	const bool saysNothing = advice.isForWaiting && advice.hint.empty();
	if (!advice.target || isEarly || saysNothing || isAsked(advice.target)) {
		if (m_overlay.ifMade()) m_overlay->m_arrowCtrl->hideArrows();
		return;
	}
	if (isNew) m_overlay->m_tutScroll->moveCameraToObject(advice.target);
	m_overlay->m_arrowCtrl->showArrows(advice.target,
	                                   {.words = advice.hint.empty() ? "" : ReadXML::getString(advice.hint),
	                                    .spared = advice.spared,
	                                    .isForWaiting = advice.isForWaiting});
	// The exchange comes first, so advice for waiting clears the flag too, without moving the
	// keys.
	if (std::exchange(m_hasTalked, false) && !advice.isForWaiting) leadKeys();
}

// Whoever has read on by keys finds them where the talk has led.
void TutorialPathfinder::leadKeys() {
	if (const auto control = m_advice.target->findAbove<Control>()) Focus::leadTo(control);
}
