/*
 * Holds the saved progress of one mission, and for a repeating mission also the ID of the
 * definition it was made from.
 */
#pragma once

#include "engine/data/Fields.h"
#include "engine/data/Mend.h"

// How far the player is with one mission.
class Mission : public Referent {
public:
	Mission() = default;
	explicit Mission(int id) : m_id(id) {}

	int getOriginalMissionId() const { return m_isRepeating ? m_originalMissionId : m_id; }
	void setOriginalMissionId(int id) { m_originalMissionId = id; }

	int m_id = 0;
	int m_currentAmount = 0;
	bool m_isRepeating = false;

private:
	// Stays -1 until an original is set.
	int m_originalMissionId = -1;

	void mend() { Mend::counts(m_currentAmount); }

	FIELDS(Mission, m_id, m_currentAmount, m_isRepeating, m_originalMissionId)
};
