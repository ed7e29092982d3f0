/*
 * Ties each guide to an open mission and reports to the tutorial's manager when the guide's step
 * is taken. In each frame, update looks the mission up anew, settles the hidden objects and lets
 * the derived guide act through follow. The step number lives in the manager, so guides of one
 * mission share it. Enabled guides also enter a common list, from which listening picks those in
 * use.
 */
#include "story/tutorial/guides/TutorialMissionGuide.h"

#include "core/Player.h"
#include "frame/screens/ScreenStack.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"

LISTED(TutorialMissionGuide)

namespace {
std::vector<Ref<TutorialMissionGuide>> s_guides;

Ref<TutorialMissionManagerIngame> tutor() { return TutorialMissionManagerIngame::tutorialInstance(); }
} // namespace

bool isBeforeThePlayer(const Object& thing) {
	const Ref<Window> window = thing.findAbove<Window>();
	// Things outside any window belong to the base screen, so they count only while no window
	// covers it.
	return thing.shown() && (window ? window->isOnTop() : ScreenStack::instance().isBaseOnTop());
}

std::vector<Ref<TutorialMissionGuide>> TutorialMissionGuide::listening() {
	std::vector<Ref<TutorialMissionGuide>> guides;
	for (const auto& guide : s_guides) {
		// The list is cleared of dead guides only when another is enabled, so each entry is tested
		// here.
		if (guide && guide->isLive() && guide->isListening()) guides.push_back(guide);
	}
	return guides;
}

void TutorialMissionGuide::enabled() {
	m_missionBase = nullptr; // it may have been hidden for several missions
	if (!tutor()) return;
	// Takes out the guide's own earlier entry too, so being shown again doesn't list it twice.
	std::erase_if(s_guides, [this](const auto& guide) { return !guide || guide.get() == this; });
	s_guides.push_back(this);
	findMission();
}

void TutorialMissionGuide::update() {
	findMission();
	if (std::exchange(m_isStartup, false) && isListening()) begin();
	// isListening must come before liesAhead, which reads the step of a mission that has to exist.
	setObjectsHidden(m_hideObject && isListening() && liesAhead());
	follow();
	// In the frame after the tutorial ends no mission is found, so the hidden objects come back
	// and follow runs a last time before the guide switches itself off.
	if (!tutor()) setEnabled(false);
}

void TutorialMissionGuide::begin() {
	const int alternate = mission().missionResource->getGuideIndex(m_alternateGuideId);
	const auto report = [this](const char* kind, const std::string& id) {
		Log::error(object()->name(), " Invalid ", kind, " ID: TutorialMission_", mission().m_id, " (", id, ")");
	};
	if (m_index < 0) report("guide", m_guideId);
	if (m_missionResource && !m_alternateGuideId.empty() && alternate < 0)
		report("alternate guide", m_alternateGuideId);
	// With the steps {open, buy, claim}, a guide for "claim" whose alternate is "open" moves a
	// mission from 0 straight to 2.
	if (currentStep() == alternate) tutor()->resumeGuideAt(mission().m_id, m_index);
}

void TutorialMissionGuide::findMission() {
	m_missionBase = nullptr;
	if (!tutor()) return;
	for (const TutorialMission* open : tutor()->openMissions()) {
		m_index = open->missionResource->getGuideIndex(m_guideId);
		// A guide with a set mission takes it even if the step is missing, which leaves the index
		// at -1 for begin to report. Without one, the first open mission that has the step is
		// taken.
		if (m_missionResource ? open->missionResource != m_missionResource : m_index < 0) continue;
		m_missionBase = open;
		return;
	}
}

void TutorialMissionGuide::setObjectsHidden(bool areHidden) {
	// Acts only on a change, so the objects aren't switched anew in each frame.
	if (std::exchange(m_hasHiddenObjects, areHidden) == areHidden) return;
	for (const Ref<Object>& hidden : m_hideObjects) hidden->setActive(!areHidden);
}

// While the tutorial runs, this needs an open mission, so callers check isListening first.
int TutorialMissionGuide::currentStep() const { return tutor() ? tutor()->currentGuideIndex(mission().m_id) : -1; }

bool TutorialMissionGuide::isAtStep() const { return isListening() && currentStep() == m_index; }

void TutorialMissionGuide::triggerGuide() {
	if (!isListening() || !tutor()) return;
	const int id = mission().m_id;
	tutor()->guideTriggered(id, m_index);
	if (m_completeMissionOnClick) OnGuideTriggered(id);
	if (m_triggerOtherMissionsOnClick) Player::instance().tutManager.m_missionManager.addTriggeredMission(id);
}
