/*
 * Settles at the start whether a gate is locked, and asks again at each mission event until it
 * opens. OnMissionComplete is the one way from locked to open, and nothing here locks the gate
 * again. Derived gates add their own look and behaviour through lock, unlock and invite.
 */
#include "story/tutorial/gates/TutorialMissionGate.h"

#include "core/Player.h"
#include "core/texts/ReadXML.h"
#include "frame/display/SpriteManager.h"
#include "frame/screens/KeyLocks.h"
#include "frame/tooltips/GlobalErrorTooltipManager.h"
#include "story/tutorial/TutorialMission.h"
#include "story/tutorial/TutorialMissionManagerIngame.h"

LISTED(TutorialMissionGate)

bool TutorialMissionGate::hasUnlocked() const {
	const TutorialManager& tutorial = Player::instance().tutManager;
	if (!tutorial.m_isTutorial) return true;
	if (!missionResource) return false;
	if (m_missionGateType == MissionGateType::MetRequirements) return missionResource->hasBeenMet();
	// A claimed mission is no longer the current one, so this keeps a PlayingMission gate open
	// after the claim.
	if (missionResource->hasCompleted()) return true;
	if (m_missionGateType == MissionGateType::PlayingMission) return missionResource->isCurrent();
	// A ClaimedMission gate that gets this far is unclaimed and stays locked, while
	// CompletedMission also accepts a goal that is reached but not yet claimed.
	return m_missionGateType == MissionGateType::CompletedMission &&
	       tutorial.m_missionManager.isMissionComplete(missionID());
}

void TutorialMissionGate::ShowLockedMessage() {
	GlobalErrorTooltipManager::instance().showTooltip(ReadXML::getString(ReadXML::Game, "tooltip_tut_missionUnlock"));
}

void TutorialMissionGate::started() {
	// Without a loaded player or the tutorial's manager, the gate is neither locked nor invited,
	// and listens to nothing.
	if (!Player::isLoaded || !TutorialMissionManagerIngame::tutorialInstance()) return;
	Player::bind(this, &TutorialMissionGate::AddListeners);
	if (hasUnlocked()) return invite();
	setLocked(true);
}

void TutorialMissionGate::AddListeners() {
	TutorialManager& tutorial = Player::instance().tutManager;
	tutorial.OnTutorialComplete.add(this, &TutorialMissionGate::OnMissionComplete);
	tutorial.m_missionManager.onMissionComplete.add(this, &TutorialMissionGate::OnMissionComplete);
	// A PlayingMission gate opens when a mission begins, not when one ends, so it has to hear of
	// each fill too.
	if (const auto tutor = TutorialMissionManagerIngame::tutorialInstance()) {
		tutor->onMissionComplete.add(this, &TutorialMissionGate::OnMissionComplete);
		tutor->onMissionsAdded.add(this, &TutorialMissionGate::OnMissionComplete);
	}
	// A mission may have moved on before the listeners were in place, so the state is checked once
	// without waiting for an event.
	OnMissionComplete();
}

void TutorialMissionGate::OnMissionComplete() {
	// An open gate returns here, so later events don't invite it a second time.
	if (!m_isLocked || !hasUnlocked()) return;
	setLocked(false);
	invite();
}

void TutorialMissionGate::setLocked(bool isLocked) {
	m_isLocked = isLocked;
	for (const Ref<Object>& hidden : m_hideObjects) hidden->setActive(!isLocked);
	isLocked ? KeyLocks::add(*this, m_keys, &ShowLockedMessage) : KeyLocks::remove(*this);
	// The hook comes last, when the objects and keys are already settled.
	isLocked ? lock() : unlock();
}

int TutorialMissionGate::missionID() const { return missionResource ? missionResource->getMissionBase().m_id : -1; }

bool TutorialMissionGate::awaitsPress(int buttonID) const {
	return !Player::instance().tutManager.m_missionManager.hasPressedGateButton(missionID(), buttonID);
}

void TutorialMissionGate::setGrey(Ref<Graphic> graphic, bool isGrey) {
	if (graphic) graphic->setMaterial(SpriteManager::instance().greyUnless(!isGrey));
}

void TutorialMissionGate::AddHighlight() {
	if (!m_highlightPrefab || m_highlightInstance) return;
	m_highlightInstance = copy(m_highlightPrefab, m_highlightParent ? m_highlightParent : object());
	// The factor multiplies the prefab's own scale: 1.2 with a factor of 1.5 becomes 1.8.
	m_highlightInstance->setLocalScale(m_highlightInstance->localScale() * m_highlightScale);
	m_highlightInstance->setFirstSibling();
}
