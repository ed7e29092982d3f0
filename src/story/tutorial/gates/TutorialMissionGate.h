#pragma once

#include "engine/application/Input.h"
#include "engine/draw/Graphic.h"
#include "engine/scene/Object.h"
#include "story/tutorial/TutorialMissionResource.h"

// Keeps something from a new player until a tutorial mission has come far enough: this one hides objects and holds
// keys. Without a mission it stays locked for the whole tutorial, and after the tutorial it does nothing.
class TutorialMissionGate : public Component {
public:
	// The mission is claimed; may begin; has begun; has reached its goal.
	CLASS_ENUM(MissionGateType, ClaimedMission, MetRequirements, PlayingMission, CompletedMission)

	bool hasUnlocked() const;
	static void ShowLockedMessage();

protected:
	// Each happens once. A gate that is open from the start is only invited.
	virtual void lock() {}
	virtual void unlock() {}
	virtual void invite() {}

	// Whether the button of this number has yet to be pressed for the first time.
	bool awaitsPress(int buttonID) const;
	int missionID() const;
	static void setGrey(Ref<Graphic> graphic, bool isGrey);
	void AddHighlight();
	void RemoveHighlight() { destroy(m_highlightInstance); }

private:
	void started() override;
	void AddListeners();
	void OnMissionComplete();
	void setLocked(bool isLocked);

	Ref<TutorialMissionResource> missionResource;
	MissionGateType m_missionGateType = MissionGateType::CompletedMission;
	std::vector<Ref<Object>> m_hideObjects;
	std::vector<Key> m_keys; // that lead where the gate doesn't let the player go

	Ref<Object> m_highlightPrefab; // may be unset
	Ref<Object> m_highlightParent; // the gate's own object unless set
	float m_highlightScale = 1;

	bool m_isLocked = false;
	Ref<Object> m_highlightInstance;

	FIELDS(TutorialMissionGate, missionResource, m_missionGateType, m_hideObjects, m_keys, m_highlightPrefab,
	       m_highlightParent, m_highlightScale)
};
